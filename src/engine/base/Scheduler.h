#pragma once

#include "engine/base/Object.h"

namespace engine {

// Calls operations of objects again and again, or once after a while. All times are seconds of game time.
//
// A timer is the pair (object, operation): starting a pair again makes no second timer, only the interval
// changes and the time already waited counts on. The first call comes after one whole interval, counted from
// the next frame; an interval of 0 means every frame. The operation gets the time that the call stands for:
// the interval, a multiple of it after a long frame, or the frame's time when the interval is 0. A node's
// timers move only while it is on the stage; those of other objects from the start.
class Scheduler {
 public:
  using Timer = Handler<float>;

  static void every(const Timer& timer, float interval = 0);
  static void once(const Timer& timer, float delay);
  static void stop(const Timer& timer);
  static void stopAll(const Object* target);
  static bool isRunning(const Timer& timer);

  // Timers that are started between this call and the next step() begin one frame later.
  static void beginFrame();
  static void step(float dt);

 private:
  static void start(const Timer& timer, float interval, bool once);
};

// Runs one frame without a director: clock, timers, saving what is due, and deleting objects without an
// owner.
void stepTime(float dt);

}  // namespace engine
