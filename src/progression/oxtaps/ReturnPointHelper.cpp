#include "progression/oxtaps/ReturnPointHelper.h"

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"

ReturnPointHelper* ReturnPointHelper::share() {
  static auto* helper = new ReturnPointHelper;
  return helper;
}

ReturnPointHelper::ReturnPointHelper()
    : file_(saved::kReturnPoint, {{"AllReturnPoint", &allPoints_},
                                  {"DayReturnPoint", &dayPoints_},
                                  {"CurrenTime", &dayTime_},
                                  {"OXClickNum", &taps_},
                                  {"OXClickTime", &tapTime_}}) {
  if (file_.load().isNull()) file_.save();
}

void ReturnPointHelper::ChangeClickNum(int n) {
  addTo(taps_, n);
  file_.save();
}

void ReturnPointHelper::ChangeClickTime(int n) {
  addTo(tapTime_, n);
  file_.save();
}

float ReturnPointHelper::GetOneClickNum() const {
  constexpr float kBeforeTheFirstGame = 2;
  return tapTime_ == 0 ? kBeforeTheFirstGame : static_cast<float>(taps_) / static_cast<float>(tapTime_);
}

void ReturnPointHelper::ChangeAllReturnPoint(int n) {
  addTo(allPoints_, n);
  file_.save();
}

void ReturnPointHelper::ChangeDayReturnPoint(int n) {
  if (Days::hasBegun(dayTime_, DateHelper::GetWebTime(), file_)) dayPoints_ = 0;
  addTo(dayPoints_, n);
  file_.save();
}
