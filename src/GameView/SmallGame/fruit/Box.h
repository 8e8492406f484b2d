#pragma once

#include "engine/scene/Sprite.h"

namespace Fruit {

// A light on the ring. It stands on one of the 24 lamps, and it can run: it sets off slowly, flies round for
// some laps, slows down, and creeps over the last lamps to the one where it stops.
class Box : public engine::Sprite {
 public:
  static Box* create(const std::string& picture);

  // Lamps count clockwise from the ring's upper left corner; numbers beyond either end wrap around.
  static engine::Vec2 placeOf(int lamp);
  void setPos(int lamp);
  int lamp() const { return lamp_; }

  struct Watcher {
    engine::Handler<> moved;    // to another lamp
    engine::Handler<> creeps;   // the last lamps have begun
    engine::Handler<> arrived;  // half a second after the stop
  };
  // A silent run has no ticking.
  void runBox(int from, int to, const Watcher& watcher, bool silent = false);

  // Sets the lamp on which the run ends, at least four laps from here.
  void setTargetPos(int lamp);

  // Blinks five times in each period.
  void boxBlink(float period);
  void changeBlinkSpeed(int lamp);  // at the lamp's own pace: faster on a lamp that brings luck
  void boxDown();                   // stands still and shines

 private:
  enum class Phase { kStart, kFast, kSlowing, kCreeping };

  void tick(float);
  void advance();
  void arrive();

  int lamp_ = 0;
  Watcher watcher_;
  bool silent_ = false;
  Phase phase_ = Phase::kStart;
  int quiet_ = 0;        // ticks since the last sound
  int start_ = 0;        // the lamp from which the distance is counted
  int target_ = 0;       // in lamps, not wrapped around
  float travelled_ = 0;  // lamps since the start
  float total_ = 0;      // lamps in the slowing phase
  float speed_ = 0;      // lamps a tick
  float brake_ = 0;
};

}  // namespace Fruit
