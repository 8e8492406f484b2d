#include "activities/calendar/HolidayActiveHelper.h"

#include "core/DateHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"

HolidayActiveHelper* HolidayActiveHelper::share() {
  static auto* helper = new engine::Ref<HolidayActiveHelper>(new HolidayActiveHelper);
  return helper->get();
}

HolidayActiveHelper::HolidayActiveHelper() {
  notice::UpdateCalendar.listen({this, &HolidayActiveHelper::loadConfigOnSeverCallBack});
}

void HolidayActiveHelper::loadConfigOnSeverCallBack() {}

bool HolidayActiveHelper::IsOpenHolidayActive(int activity) const {
  constexpr int kNewPlayer = 0;
  return activity == kNewPlayer && NewPlayerActiveHelper::share()->IsNewPlayerDay();
}

std::string HolidayActiveHelper::GetHolidayActiveDate(int) const {
  return "";
}

HolidayActiveCfg HolidayActiveHelper::GetHolidayActiveCfg() const {
  return {};
}

int HolidayActiveHelper::GetGunTaskStatus(int) const {
  return 0;
}

bool HolidayActiveHelper::IsGetActiveTaskPrize(int) const {
  return false;
}
