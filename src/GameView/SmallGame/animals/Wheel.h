#pragma once

#include <array>

#include "engine/scene/Node.h"

namespace engine {
class Widget;
}

// The light that runs round the 28 lamps of the animal wheel: it sets off slowly, races with a tail behind
// it, and creeps over the last lamps.
class Wheel : public engine::Node {
 public:
  static constexpr int kLamps = 28;

  // `board` holds the lights, "Img_Shadow_0" to "Img_Shadow_27", and the bulbs around them.
  static Wheel* create(engine::Widget* board) { return engine::make<Wheel>(board); }
  bool init(engine::Widget* board);

  // Puts the light back on the first lamp.
  void reset();
  void turnTo(int lamp, const engine::Handler<>& arrived);
  // The lamp that was drawn blinks; with `all`, every lamp does.
  void flash(bool all);

 private:
  void step();
  void showLight();
  void changeBulbs(float);

  engine::Widget* bulbs_ = nullptr;
  std::array<engine::Widget*, kLamps> lights_{};
  engine::Handler<> arrived_;
  int lamp_ = 0;
  int target_ = 0;
  int left_ = 0;  // lamps to go, once the light races
  float interval_ = 0;
  bool racing_ = false;
  bool second_ = false;  // the bulbs show the second of their two pictures
};
