#pragma once

#include "engine/scene/Layer.h"

// Swallows every touch, such as while a page shows a prize. Pages add it with the tag kTag and remove it by
// that tag.
class NoTouchLayer : public engine::Layer {
 public:
  static constexpr int kTag = 9527;

  static NoTouchLayer* create();

  // Dims the screen and turns a wheel.
  void AddWait();

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
};
