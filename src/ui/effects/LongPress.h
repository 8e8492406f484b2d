#pragma once

#include "engine/scene/Layer.h"

// Calls `held` when a finger has stayed at one place of the screen for `seconds`. Buttons and pages there get
// the touch all the same.
class LongPress : public engine::Layer {
 public:
  static LongPress* create(const engine::Handler<>& held, float seconds);

  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;

 private:
  void ring(float);

  engine::Handler<> held_;
  float seconds_ = 0;
};
