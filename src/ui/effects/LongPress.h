#pragma once

#include "engine/scene/Layer.h"

// Tells when a finger has lain still on the screen for a while, whatever lies below it. The touch goes on to
// buttons and pages all the same.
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
