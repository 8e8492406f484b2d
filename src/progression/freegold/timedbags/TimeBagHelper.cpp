#include "progression/freegold/timedbags/TimeBagHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "server/ServerConfig.h"

TimeBagHelper* TimeBagHelper::share() {
  static auto* helper = new TimeBagHelper;
  return helper;
}

TimeBagHelper::TimeBagHelper()
    : file_(saved::kTimeBag, {{"iCurrentTimes", &iCurrentTimes},
                              {"iTodayTime", &iTodayTime},
                              {"iWaited", &iWaited},
                              {"iWaitedFor", &iWaitedFor}}) {
  file_.load();
  iCurrentTimes = std::clamp(iCurrentTimes, 0, kBagsADay);
}

int TimeBagHelper::GetRemainTimes() {
  return Days::isOver(iTodayTime, DateHelper::GetWebTime()) ? 0 : iCurrentTimes;
}

int TimeBagHelper::GetCurrentGetTime() {
  int next = GetRemainTimes();
  return next < kBagsADay ? ServerConfig::sharedCfg().NewRewardTime[next] : 0;
}

int TimeBagHelper::GetCurrentBagScore() {
  int next = GetRemainTimes();
  return next < kBagsADay ? ServerConfig::sharedCfg().NewRewardScore[next] : 0;
}

void TimeBagHelper::SaveGetBagTimes() {
  iCurrentTimes = std::min(GetRemainTimes() + 1, kBagsADay);
  if (DateHelper::GetWebTime() != 0) iTodayTime = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}

void TimeBagHelper::waitOn() {
  iWaited = GetCurrentGetTime() - secondsLeft() + 1;
  iWaitedFor = GetRemainTimes();
  file_.save();
}

int TimeBagHelper::secondsLeft() {
  int waited = iWaitedFor == GetRemainTimes() ? iWaited : 0;
  return std::clamp(GetCurrentGetTime() - waited, 0, GetCurrentGetTime());
}

int TimeBagHelper::GetRewardStatu() {
  if (DateHelper::GetWebTime() == 0) return 0;
  return GetRemainTimes() < kBagsADay ? 2 : 1;
}
