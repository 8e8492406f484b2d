#include "GameView/SmallGame/fruit/Box.h"

#include "GameView/SmallGame/fruit/GameLogic.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr float kScale = 1.1f;
constexpr float kTick = 0.03f;  // s
constexpr float kPause = 0.5f;  // between the stop and the result
constexpr int kLaps = 4;        // at least, before it slows down
constexpr int kCreep = 4;       // lamps
constexpr float kCreepSpeed = 0.1f;

// The ring's corners, and the distance between its lamps.
constexpr float kLeft = 176.6f;
constexpr float kRight = 983;
constexpr float kTop = 509.4f;
constexpr float kBottom = 240.6f;
constexpr float kStep = 89.6f;

int wrapped(int lamp) {
  return (lamp % kLamps + kLamps) % kLamps;
}

}  // namespace

Box* Box::create(const std::string& picture) {
  Box* box = new Box;
  box->setPicture(picture);
  box->setScale(kScale);
  return box;
}

Vec2 Box::placeOf(int lamp) {
  float at = static_cast<float>(wrapped(lamp));
  if (at < 9) return {kLeft + kStep * at, kTop};
  if (at < 12) return {kRight, kTop - kStep * (at - 9)};
  if (at < 21) return {kRight - kStep * (at - 12), kBottom};
  return {kLeft, kBottom + kStep * (at - 21)};
}

void Box::setPos(int lamp) {
  lamp_ = wrapped(lamp);
  setPosition(placeOf(lamp_));
}

void Box::runBox(int from, int to, const Watcher& watcher, bool silent) {
  boxDown();
  setPos(from);
  watcher_ = watcher;
  silent_ = silent;
  phase_ = Phase::kStart;
  start_ = lamp_;
  setTargetPos(to);
  travelled_ = 0;
  speed_ = 1;
  Scheduler::every({this, &Box::tick}, kTick);
}

void Box::setTargetPos(int lamp) {
  target_ = lamp_ + kLaps * kLamps + wrapped(lamp - lamp_);
}

void Box::tick(float) {
  constexpr int kSounds[] = {717, 719, 720, 718};
  // Sounds that follow each other faster than this add up to a roar.
  constexpr int kTicksOfSound = 3;
  ++quiet_;
  advance();
  int lamp = wrapped(start_ + static_cast<int>(travelled_));
  if (lamp == lamp_) return;
  if (!silent_ && quiet_ >= kTicksOfSound) {
    SoundHelper::sharedEngine()->playEffect(kSounds[static_cast<int>(phase_)]);
    quiet_ = 0;
  }
  setPos(lamp);
  watcher_.moved();
}

void Box::advance() {
  constexpr float kStartLength = 3;
  constexpr float kFastLength = 72;
  switch (phase_) {
    case Phase::kStart:
      travelled_ += 0.33f;
      if (travelled_ >= kStartLength) phase_ = Phase::kFast;
      return;
    case Phase::kFast:
      speed_ = 2;
      travelled_ += speed_;
      if (travelled_ < kFastLength) return;
      phase_ = Phase::kSlowing;
      start_ = lamp_;
      travelled_ = 0;
      total_ = static_cast<float>(target_ - lamp_ - kCreep);
      brake_ = 4 / total_;
      return;
    case Phase::kSlowing: {
      float before = speed_;
      speed_ -= brake_;
      travelled_ += before + speed_;
      if (travelled_ < total_ && speed_ > kCreepSpeed) return;
      travelled_ = total_;
      phase_ = Phase::kCreeping;
      watcher_.creeps();
      return;
    }
    case Phase::kCreeping:
      travelled_ += kCreepSpeed;
      if (travelled_ < total_ + kCreep) return;
      travelled_ = total_ + kCreep;
      Scheduler::stop({this, &Box::tick});
      run(sequence({delay(kPause), call({this, &Box::arrive})}));
      return;
  }
}

void Box::arrive() {
  watcher_.arrived();
}

void Box::boxBlink(float period) {
  constexpr int kTimes = 5;
  boxDown();
  run(forever(blink(period, kTimes)));
}

void Box::changeBlinkSpeed(int lamp) {
  constexpr float kUsual = 5;  // s
  constexpr float kLuck = 2;
  boxBlink(GameLogic::isLuckLamp(lamp) ? kLuck : kUsual);
}

void Box::boxDown() {
  stopAllActions();
  setVisible(true);
}

}  // namespace Fruit
