#include "ui/numbers/NumberScroll.h"

#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "engine/ui/DigitText.h"

using namespace engine;

NumberScroll* NumberScroll::create(DigitLabel* label, int64_t start, int64_t end, float duration,
                                   NumberScrollCallback* callback, bool autoRemove) {
  NumberScroll* roll = new NumberScroll;
  roll->label_ = label;
  roll->init(start, end, duration, callback, autoRemove);
  label->add(roll);
  return roll;
}

NumberScroll* NumberScroll::create(DigitText* label, int64_t start, int64_t end, float duration,
                                   NumberScrollCallback* callback, bool autoRemove) {
  NumberScroll* roll = new NumberScroll;
  roll->widget_ = label;
  roll->init(start, end, duration, callback, autoRemove);
  label->add(roll);
  return roll;
}

void NumberScroll::init(int64_t start, int64_t end, float duration, NumberScrollCallback* callback,
                        bool autoRemove) {
  reInit(start, end, duration);
  shown_ = start;
  callback_ = callback;
  autoRemove_ = autoRemove;
  Scheduler::every({this, &NumberScroll::step});
  pauseTime();
}

void NumberScroll::run() {
  elapsed_ = 0;
  resumeTime();
}

void NumberScroll::reInit(int64_t start, int64_t end, float duration) {
  start_ = start;
  end_ = end;
  duration_ = duration;
}

void NumberScroll::reInit(int64_t end) {
  reInit(shown_, end, rollTime_);
}

void NumberScroll::step(float dt) {
  elapsed_ += dt;
  if (elapsed_ >= duration_ || start_ == end_) {
    show(end_);
    return end();
  }
  // Single precision is exact enough on the way.
  float ratio = elapsed_ / duration_;
  show(static_cast<int64_t>(static_cast<float>(end_ - start_) * ratio + static_cast<float>(start_)));
}

void NumberScroll::show(int64_t value) {
  shown_ = value;
  if (label_) label_->setText(std::to_string(value));
  if (widget_) widget_->setText(std::to_string(value));
}

void NumberScroll::end() {
  Ref<NumberScroll> alive = this;  // the callback may remove the label
  pauseTime();
  if (callback_) callback_->scrollFinished(end_);
  if (autoRemove_ && type_ == kNoType) withdraw();
}

void NumberScroll::withdraw() {
  callback_ = nullptr;
  label_ = nullptr;
  widget_ = nullptr;
  removeFromParent();
}
