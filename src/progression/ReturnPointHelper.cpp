#include "progression/ReturnPointHelper.h"

#include "core/DateHelper.h"
#include "core/Json.h"

ReturnPointHelper* ReturnPointHelper::share() {
  static ReturnPointHelper* helper = nullptr;
  if (!helper) {
    helper = new ReturnPointHelper;
    helper->load();
  }
  return helper;
}

ReturnPointHelper::ReturnPointHelper() : file_("ReturnPointHelper.dat", [this] { return state(); }) {}

void ReturnPointHelper::load() {
  Json::Value saved = file_.load();
  allPoints_ = json::number32(saved, "AllReturnPoint");
  dayPoints_ = json::number32(saved, "DayReturnPoint");
  dayTime_ = json::number32(saved, "CurrenTime");
  taps_ = json::number32(saved, "OXClickNum");
  tapTime_ = json::number32(saved, "OXClickTime");
  if (saved.isNull()) file_.save();
}

Json::Value ReturnPointHelper::state() const {
  Json::Value state;
  state["AllReturnPoint"] = allPoints_;
  state["DayReturnPoint"] = dayPoints_;
  state["CurrenTime"] = dayTime_;
  state["OXClickNum"] = taps_;
  state["OXClickTime"] = tapTime_;
  return state;
}

void ReturnPointHelper::ChangeClickNum(int n) {
  taps_ += n;
  file_.save();
}

void ReturnPointHelper::ChangeClickTime(int n) {
  tapTime_ += n;
  file_.save();
}

float ReturnPointHelper::GetOneClickNum() const {
  constexpr float kBeforeTheFirstGame = 2;
  return tapTime_ == 0 ? kBeforeTheFirstGame : static_cast<float>(taps_) / static_cast<float>(tapTime_);
}

void ReturnPointHelper::ChangeAllReturnPoint(int n) {
  allPoints_ += n;
  file_.save();
}

void ReturnPointHelper::ChangeDayReturnPoint(int n) {
  int64_t now = DateHelper::GetWebTime();
  if (now == 0 || DateHelper::CheckSameDate(dayTime_, now)) {
    dayPoints_ += n;
  } else {
    dayPoints_ = n;
  }
  if (now != 0) dayTime_ = static_cast<int32_t>(now);
  file_.save();
}
