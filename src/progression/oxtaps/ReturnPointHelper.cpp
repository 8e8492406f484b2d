#include "progression/oxtaps/ReturnPointHelper.h"

#include "core/DateHelper.h"

ReturnPointHelper* ReturnPointHelper::share() {
  static auto* helper = new ReturnPointHelper;
  return helper;
}

ReturnPointHelper::ReturnPointHelper()
    : file_("ReturnPointHelper.dat", {{"AllReturnPoint", &allPoints_},
                                      {"DayReturnPoint", &dayPoints_},
                                      {"CurrenTime", &dayTime_},
                                      {"OXClickNum", &taps_},
                                      {"OXClickTime", &tapTime_}}) {
  if (file_.load().isNull()) file_.save();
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
