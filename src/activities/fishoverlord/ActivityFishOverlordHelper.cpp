#include "activities/fishoverlord/ActivityFishOverlordHelper.h"

ActivityFishOverlordHelper* ActivityFishOverlordHelper::share() {
  static auto* helper = new ActivityFishOverlordHelper;
  return helper;
}

void ActivityFishOverlordHelper::AddHolidayFish(int, int) {}
