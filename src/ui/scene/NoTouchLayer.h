#pragma once

#include "engine/scene/Layer.h"

// What a page puts over itself while a prize is shown: it swallows every touch. Pages add it with the tag
// kTag and remove it by that.
class NoTouchLayer : public engine::Layer {
 public:
  static constexpr int kTag = 9527;
  // Seconds for a window that opens by itself: the next tap was meant for what lay there before.
  static constexpr float kUnasked = 0.8f;

  static NoTouchLayer* create();
  // For a window that comes: nothing on the screen takes a touch for so long, and until nobody taps on. He
  // still means what lay there before.
  static void cover(engine::Node* window, float seconds);
  // The same for a window that goes, and for what changes under the finger that has pressed it; but only the
  // taps at that place are lost. A finger that stays there begins anew, with what lies there now.
  static void coverScene();
  // For a button that goes by itself: who was just about to tap on it doesn't mean what lies below.
  static void coverPlace(engine::Vec2 place, float seconds);

  // Dims the screen and turns a wheel.
  void AddWait();

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
};
