#include "progression/TimeBagHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Json.h"
#include "server/ServerConfig.h"

TimeBagHelper* TimeBagHelper::share() {
  static TimeBagHelper* helper = nullptr;
  if (!helper) {
    helper = new TimeBagHelper;
    helper->load();
  }
  return helper;
}

TimeBagHelper::TimeBagHelper() : file_("TimeBag.dat", [this] { return state(); }) {}

void TimeBagHelper::load() {
  Json::Value saved = file_.load();
  iCurrentTimes = std::clamp(json::number32(saved, "iCurrentTimes"), 0, kBagsADay);
  iTodayTime = json::number32(saved, "iTodayTime");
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

Json::Value TimeBagHelper::state() const {
  Json::Value state;
  state["iCurrentTimes"] = iCurrentTimes;
  state["iTodayTime"] = iTodayTime;
  return state;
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
