#include "GameView/SmallGame/animals/Wheel.h"

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

enum Sound : int { kSetsOff = 717, kStops = 718, kCreeps = 720, kRuns = 2301 };

// Seconds from lamp to lamp.
constexpr float kFirstStep = 0.4f;
constexpr float kFaster = 0.05f;
constexpr float kRace = 0.02f;
constexpr float kSlower = 0.08f;
constexpr int kLaps = 2;
constexpr int kCreep = 7;  // lamps

constexpr uint8_t kTail[] = {255, 130, 65};
constexpr float kBulbs = 0.3f;

}  // namespace

bool Wheel::init(Widget* board) {
  bulbs_ = board->get("Img_Light");
  for (int i = 0; i < kLamps; ++i) lights_[i] = board->get(numbered("Img_Shadow_{}", i));
  Scheduler::every({this, &Wheel::changeBulbs}, kBulbs);
  reset();
  return true;
}

void Wheel::changeBulbs(float) {
  second_ = !second_;
  showPicture(bulbs_, numbered("Img_AnimalGameLayer_Light_{}.png", second_));
}

void Wheel::reset() {
  for (Widget* light : lights_) light->stopAllActions();
  lamp_ = 0;
  racing_ = false;
  showLight();
}

void Wheel::turnTo(int lamp, const Handler<>& arrived) {
  reset();
  target_ = lamp;
  arrived_ = arrived;
  interval_ = kFirstStep;
  SoundHelper::sharedEngine()->playEffect(kSetsOff);
  SoundHelper::sharedEngine()->playEffect(kRuns);
  step();
}

void Wheel::step() {
  lamp_ = (lamp_ + 1) % kLamps;
  if (!racing_) {
    interval_ -= kFaster;
    if (interval_ <= kFaster) {
      racing_ = true;
      interval_ = kRace;
      left_ = (target_ - lamp_ + kLamps) % kLamps + kLaps * kLamps;
    }
  } else {
    --left_;
    if (left_ == kCreep) {
      SoundHelper::sharedEngine()->stopEffect(kRuns);
      SoundHelper::sharedEngine()->playEffect(kCreeps);
    }
    if (left_ <= kCreep) interval_ += kSlower;
  }
  showLight();
  if (racing_ && left_ == 0) {
    SoundHelper::sharedEngine()->playEffect(kStops);
    arrived_();
    return;
  }
  run(sequence({delay(interval_), call({this, &Wheel::step})}));
}

// Only a light that races has a tail.
void Wheel::showLight() {
  for (Widget* light : lights_) light->setOpacity(0);
  int tail = racing_ && left_ > kCreep ? 3 : 1;
  for (int i = 0; i < tail; ++i) lights_[(lamp_ - i + kLamps) % kLamps]->setOpacity(kTail[i]);
}

void Wheel::flash(bool all) {
  constexpr float kBlink = 0.25f;
  for (int i = 0; i < kLamps; ++i) {
    if (all || i == lamp_) lights_[i]->run(forever(sequence({fadeTo(kBlink, 255), fadeTo(kBlink, 40)})));
  }
}
