#pragma once

#include "engine/scene/Layer.h"

// What a page puts over itself while a prize is shown: it swallows every touch. Pages add it with the tag
// kTag and remove it by that.
class NoTouchLayer : public engine::Layer {
 public:
  static constexpr int kTag = 9527;

  static NoTouchLayer* create();

  // Dims the screen and turns a wheel.
  void AddWait();

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
};
