#include "progression/TimeBagHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "server/ServerConfig.h"

TimeBagHelper* TimeBagHelper::share() {
  static auto* helper = new TimeBagHelper;
  return helper;
}

TimeBagHelper::TimeBagHelper()
    : file_("TimeBag.dat", {{"iCurrentTimes", &iCurrentTimes}, {"iTodayTime", &iTodayTime}}) {
  file_.load();
  iCurrentTimes = std::clamp(iCurrentTimes, 0, kBagsADay);
  save();
}

void TimeBagHelper::save() {
  uint32_t now = DateHelper::GetWebTime();
  if (now != 0 && !DateHelper::CheckSameDate(iTodayTime, now)) {
    iCurrentTimes = 0;
    iTodayTime = static_cast<int32_t>(now);
  }
  file_.save();
}

int TimeBagHelper::GetCurrentGetTime() const {
  return iCurrentTimes < kBagsADay ? ServerConfig::sharedCfg().NewRewardTime[iCurrentTimes] : 0;
}

int TimeBagHelper::GetCurrentBagScore() const {
  return iCurrentTimes < kBagsADay ? ServerConfig::sharedCfg().NewRewardScore[iCurrentTimes] : 0;
}

void TimeBagHelper::SaveGetBagTimes() {
  iCurrentTimes = std::min(iCurrentTimes + 1, kBagsADay);
  save();
}

int TimeBagHelper::GetRewardStatu() const {
  if (DateHelper::GetWebTime() == 0) return 0;
  return iCurrentTimes < kBagsADay ? 2 : 1;
}

int TimeBagHelper::GetRemainTimes() {
  save();
  return iCurrentTimes;
}
