#pragma once

#include <vector>

#include "GameView/SmallGame/fruit/Box.h"

namespace Fruit {

// All that shines on the ring: the light that runs, what it draws behind it, the lamps that luck lights, and
// the bulbs around them.
class Ring : public engine::Node {
 public:
  // Seconds after which the bulbs change.
  static constexpr float kAtRest = 0.3f;
  static constexpr float kRunning = 0.15f;
  static constexpr float kResult = 0.1f;

  static Ring* create() { return engine::make<Ring>(); }
  bool init();

  void setBulbs(float period);
  // The light runs on from where it stands to that lamp, and then calls `arrived`.
  void runTo(int lamp, const engine::Handler<>& arrived);
  // A train of `length` lights.
  void runTrain(int lamp, int length, const engine::Handler<>& arrived);
  // The light stands still and blinks.
  void rest();
  // All lamps blink: luck is coming.
  void flashAll();
  void light(int lamp);
  // Leaves nothing lit but the light that runs.
  void clear();

 private:
  void start(int lamp, const std::vector<const char*>& trail, const engine::Handler<>& arrived, bool silent);
  void follow();
  void dropTrail();
  void changeBulbs(float);

  Box* light_ = nullptr;
  std::vector<Box*> trail_;
  std::vector<Box*> lamps_;
  engine::Sprite* bulbs_ = nullptr;
  bool second_ = false;  // the bulbs show the second of their two pictures
};

}  // namespace Fruit
