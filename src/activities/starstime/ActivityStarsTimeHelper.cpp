#include "activities/starstime/ActivityStarsTimeHelper.h"

ActivityStarsTimeHelper* ActivityStarsTimeHelper::share() {
  static auto* helper = new ActivityStarsTimeHelper;
  return helper;
}

void ActivityStarsTimeHelper::CheckStarsTime(int) {}
