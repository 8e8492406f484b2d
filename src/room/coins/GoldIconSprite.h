#pragma once

#include <cstdint>

#include "engine/scene/Sprite.h"

class GoldIconLayer;

// One coin out of a caught fish, on its way to the seat that caught it.
class GoldIconSprite : public engine::Sprite {
 public:
  static GoldIconSprite* create(GoldIconLayer* layer);

  // The coin is thrown far, comes to rest in the water, and then flies to the seat.
  void scatter(uint16_t chair, engine::Vec2 from, engine::Vec2 to, int score);
  // The coin pops up, bounces, and flies to the seat; `index` is its turn in the row.
  void bounce(uint16_t chair, engine::Vec2 from, int score, int index);
  // The same without bouncing, for a single coin.
  void simplefly(uint16_t chair, engine::Vec2 from, int score);

  uint16_t chair() const { return chair_; }
  int score() const { return score_; }  // what the seat's number gains when it lands

 private:
  void start(uint16_t chair, engine::Vec2 from, int score, float secondsPerFrame);
  engine::Action* home(engine::Vec2 from);
  void flyFinish();

  GoldIconLayer* layer_ = nullptr;
  uint16_t chair_ = 0;
  int score_ = 0;
};
