#pragma once

#include "engine/scene/Layer.h"

// Nothing in the game calls this: minutes and seconds that run down beside a chest, and go at zero.
class TimeCountdown : public engine::Layer {
 public:
  enum Kind : uint8_t { kToCatch, kToFade };

  static TimeCountdown* create(engine::Node* owner);

  void createCount(Kind kind, uint16_t seconds, engine::Vec2 point);

 private:
  void step(float);
  void updateText(int seconds);

  int left_ = 0;
  engine::Vec2 textPoint_;
};
