#include "activities/HolidayActiveHelper.h"

HolidayActiveHelper* HolidayActiveHelper::share() {
  static auto* helper = new HolidayActiveHelper;
  return helper;
}

void HolidayActiveHelper::loadConfigOnSeverCallBack() {}

bool HolidayActiveHelper::IsOpenHolidayActive(int) const {
  return {};
}

std::string HolidayActiveHelper::GetHolidayActiveDate(int) const {
  return {};
}

HolidayActiveCfg HolidayActiveHelper::GetHolidayActiveCfg() const {
  return {};
}

int HolidayActiveHelper::GetGunTaskStatus(int) const {
  return {};
}
