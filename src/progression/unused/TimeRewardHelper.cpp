#include "progression/unused/TimeRewardHelper.h"

#include <ctime>

#include "core/DateHelper.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Clock.h"

namespace {

constexpr int kNightSlot = 8;  // from 23:00 to 1:00
constexpr int kMorningSlot = 10;
constexpr int kDay = 24 * 3600;

int dateOf(int64_t time) {
  std::tm date = engine::Clock::local(time);
  return (date.tm_year + 1900) * 10000 + (date.tm_mon + 1) * 100 + date.tm_mday;
}

bool isSlot(int slot) {
  return slot >= 0 && slot < TimeRewardHelper::kSlots;
}

}  // namespace

TimeRewardHelper* TimeRewardHelper::share() {
  static auto* helper = new TimeRewardHelper;
  return helper;
}

TimeRewardHelper::TimeRewardHelper() : file_(saved::kTimeReward, [this] { return state(); }) {
  ReadIniHelper config;
  config.ReadFileData("GameConfig.ini");
  Json::Value saved = file_.load();
  for (int i = 0; i < kSlots; ++i) {
    slots_[i].iRewardTime = config.GetValueInt("time", std::to_string(i));
    if (!saved.isArray() || i >= static_cast<int>(saved.size())) continue;
    slots_[i].iRewardTime = json::number32(saved[i], "iRewardTime", slots_[i].iRewardTime);
    slots_[i].iGetTime = json::number32(saved[i], "iGetTime", slots_[i].iGetTime);
  }
}

Json::Value TimeRewardHelper::state() const {
  Json::Value rows(Json::arrayValue);
  for (const Slot& slot : slots_) {
    Json::Value& row = rows.append(Json::Value());
    row["iRewardTime"] = slot.iRewardTime;
    row["iGetTime"] = slot.iGetTime;
  }
  return rows;
}

int TimeRewardHelper::GetNowTimeH() {
  if (DateHelper::GetWebTime() == 0) return 0;
  std::tm now = engine::Clock::local(DateHelper::GetWebTime());
  return now.tm_hour * 100 + now.tm_min;
}

int TimeRewardHelper::GetNowTimeY() {
  return DateHelper::GetWebTime() == 0 ? -1 : dateOf(DateHelper::GetWebTime());
}

int TimeRewardHelper::GetRewardInfoIndex() const {
  int now = GetNowTimeH();
  if (now < 100 || now > 2299) return kNightSlot;
  if (now >= 300 && now < 700) return kMorningSlot;
  for (int i = 0; i + 1 < kSlots; ++i) {
    if (slots_[i].iRewardTime <= now && now < slots_[i + 1].iRewardTime) return i;
  }
  return -1;
}

int TimeRewardHelper::GetTimeRewardStatu(int slot) const {
  if (DateHelper::GetWebTime() == 0) return kNoDate;
  int present = GetRewardInfoIndex();
  if (slot > present) return kToCome;
  if (CheckSameDate(slot)) return kTaken;
  return slot < present ? kTooLate : kReady;
}

bool TimeRewardHelper::CheckSameDate(int slot) const {
  if (!isSlot(slot) || DateHelper::GetWebTime() == 0) return false;
  int hour = slots_[slot].iRewardTime;
  bool isOfYesterday = GetNowTimeH() < 300 && hour != 100 && hour != 300 && hour != 2300;
  return slots_[slot].iGetTime == dateOf(DateHelper::GetWebTime() - (isOfYesterday ? kDay : 0));
}

void TimeRewardHelper::GetReward(int slot) {
  if (!isSlot(slot) || DateHelper::GetWebTime() == 0) return;
  slots_[slot].iGetTime = GetNowTimeY();
  file_.save();
}

int TimeRewardHelper::GetRemainTime(int slot) const {
  if (!isSlot(slot) || DateHelper::GetWebTime() == 0) return 0;
  std::tm now = engine::Clock::local(DateHelper::GetWebTime());
  int hour = slots_[slot].iRewardTime;
  int seconds = hour / 100 * 3600 + hour % 100 * 60 - (now.tm_hour * 3600 + now.tm_min * 60 + now.tm_sec);
  return now.tm_hour == 23 ? seconds + kDay : seconds;
}
