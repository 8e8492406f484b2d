#include "sidegames/yacht/YachtHelper.h"

YachtHelper* YachtHelper::share() {
  static auto* helper = new YachtHelper;
  return helper;
}

int YachtHelper::GetTimeHourGlass() const {
  return 0;
}

void YachtHelper::AddTimeHourGlass(int) {}

int YachtHelper::GetRandDropYachtPropInfo() {
  return -1;
}
