#pragma once

#include "engine/scene/Sprite.h"

namespace Fruit {

// A light on the ring. It stands on one of the 24 lamps, and it can run: it sets off slowly, flies round for
// some laps, slows down, and creeps over the last lamps to the one where it stops.
class Box : public engine::Sprite {
 public:
  static Box* create(const std::string& picture);

  // Lamps count clockwise from the ring's upper left corner; one beyond either end counts on.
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

  // Where a run goes, at least four laps from here.
  void setTargetPos(int lamp);

  // Blinks five times in each period.
  void boxBlink(float period);
  void changeBlinkSpeed(int lamp);  // as it does on that lamp: faster where luck waits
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
  int start_ = 0;        // where the distance counts from
  int target_ = 0;       // lamps counted on and on
  float travelled_ = 0;  // lamps since the start
  float total_ = 0;      // of the slowing phase
  float speed_ = 0;      // lamps a tick
  float brake_ = 0;
};

}  // namespace Fruit
