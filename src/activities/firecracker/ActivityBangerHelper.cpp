#include "activities/firecracker/ActivityBangerHelper.h"

ActivityBangerHelper* ActivityBangerHelper::share() {
  static auto* helper = new ActivityBangerHelper;
  return helper;
}

void ActivityBangerHelper::AddBangerCount(int, int) {}
