#include "activities/welfare/ActivityWelFareHelper.h"

ActivityWelFareHelper* ActivityWelFareHelper::share() {
  static auto* helper = new ActivityWelFareHelper;
  return helper;
}

void ActivityWelFareHelper::AddMatchCount() {}

void ActivityWelFareHelper::AddDailyCount() {}

int ActivityWelFareHelper::GetMedalStatus(int) const {
  return 0;
}

void ActivityWelFareHelper::SetMedalStatus(int, uint8_t) {}
