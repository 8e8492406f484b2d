#include "GameView/SmallGame/car/RaceCar.h"

#include <algorithm>
#include <cmath>

#include "GameView/SmallGame/car/SuperCarGameLogic.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace KVSuperCarGame {
namespace {

// Five lamps lie on each straight, five on each bend.
constexpr float kStraight = 500;
constexpr float kLampDistance = kStraight / 4;
constexpr float kHalfHeight = 154.5f;
constexpr float kHandle = 200;  // how far the handles of a bend's Bezier curve reach
constexpr float kHalfLap = kLamps / 2.0f;
constexpr float kBend = 6;  // lamp distances from one straight to the other

constexpr int kLaps = 5;
constexpr float kSpeedUpTime = 2.3f;
constexpr float kRaceTime = 2.4f;
constexpr float kSlowDownTime = 6;
constexpr float kRunTime = kSpeedUpTime + kRaceTime + kSlowDownTime;
constexpr float kSquealTime = 7.7f;
constexpr float kReturnTime = 0.8f;

constexpr int kStartSound = 242;
constexpr int kSquealSound = 243;

// The distance covered after that time; a second at full speed counts as 1.
float wayAfter(float seconds) {
  if (seconds < kSpeedUpTime) return seconds * seconds / (2 * kSpeedUpTime);
  float way = kSpeedUpTime / 2 + std::min(seconds - kSpeedUpTime, kRaceTime);
  float slowing = std::clamp((seconds - kSpeedUpTime - kRaceTime) / kSlowDownTime, 0.0f, 1.0f);
  return way + kSlowDownTime / 3 * (1 - std::pow(1 - slowing, 3.0f));
}

}  // namespace

bool RaceCar::init() {
  setPicture("SC_Car.png");
  stand(0);
  return true;
}

Vec2 RaceCar::placeOf(float lamp) {
  float place = std::fmod(lamp + kLamps, static_cast<float>(kLamps));
  bool back = place >= kHalfLap;  // the lower half is the upper one, turned round
  if (back) place -= kHalfLap;
  Vec2 point = {-kStraight / 2 + place * kLampDistance, kHalfHeight};
  if (place > kHalfLap - kBend) {
    float t = (place - (kHalfLap - kBend)) / kBend;
    point = {kStraight / 2 + 3 * t * (1 - t) * kHandle, kHalfHeight * (1 - 2 * t * t * (3 - 2 * t))};
  }
  return back ? point * -1 : point;
}

void RaceCar::stand(float place) {
  constexpr float kNose = 0.2f;  // how many lamps ahead the car's nose points
  place_ = place;
  setPosition(placeOf(place));
  Vec2 ahead = placeOf(place + kNose) - placeOf(place - kNose);
  setRotation(-std::atan2(ahead.y, ahead.x) * 180 / static_cast<float>(M_PI));
}

int RaceCar::lamp() const {
  return static_cast<int>(std::lround(place_)) % kLamps;
}

void RaceCar::driveTo(int lamp, const Handler<>& arrived) {
  arrived_ = arrived;
  way_ = static_cast<float>(kLaps * kLamps + lamp);
  seconds_ = 0;
  SoundHelper::sharedEngine()->playEffect(kStartSound);
  run(sequence({delay(kSquealTime), call({this, &RaceCar::brake})}));
  Scheduler::every({this, &RaceCar::roll});
}

void RaceCar::roll(float dt) {
  seconds_ += dt;
  if (seconds_ < kRunTime) return stand(way_ * wayAfter(seconds_) / wayAfter(kRunTime));
  Scheduler::stop({this, &RaceCar::roll});
  stand(way_);
  arrived_();
}

void RaceCar::brake() {
  SoundHelper::sharedEngine()->playEffect(kSquealSound);
}

void RaceCar::returnToStart() {
  stand(0);
  setPosition(placeOf(0) - Vec2{50, 0});
  setOpacity(0);
  run(spawn({fadeIn(kReturnTime / 2), easeSineOut(moveTo(kReturnTime, placeOf(0)))}));
}

}  // namespace KVSuperCarGame
