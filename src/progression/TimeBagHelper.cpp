#include "progression/TimeBagHelper.h"

TimeBagHelper::TimeBagHelper() : file_("TimeBagHelper.dat", [] { return Json::Value(); }) {}

TimeBagHelper* TimeBagHelper::share() {
  static auto* helper = new TimeBagHelper;
  return helper;
}

int TimeBagHelper::GetCurrentGetTime() const {
  return {};
}

int TimeBagHelper::GetCurrentBagScore() const {
  return {};
}

void TimeBagHelper::SaveGetBagTimes() {}

int TimeBagHelper::GetRewardStatu() const {
  return {};
}

int TimeBagHelper::GetRemainTimes() {
  return {};
}

void TimeBagHelper::load() {}

void TimeBagHelper::save() {}

Json::Value TimeBagHelper::state() const {
  return {};
}
