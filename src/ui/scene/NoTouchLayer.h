#pragma once

#include "engine/scene/Layer.h"

// What a page puts over itself while a prize is shown: it swallows every touch. Pages add it with the tag
// kTag and remove it by that.
class NoTouchLayer : public engine::Layer {
 public:
  static constexpr int kTag = 9527;
  // Seconds for a window that opens by itself: the next tap was meant for what lay there before.
  static constexpr float kUnasked = 0.8f;
  // And for one that goes at once: who taps twice on its cross wants nothing of what lay below.
  static constexpr float kSecondTap = 0.3f;

  static NoTouchLayer* create();
  // Nothing on the screen takes a touch for so long, or until the window goes.
  static void cover(engine::Node* window, float seconds);
  // The same while a window goes away. A finger that comes meanwhile and stays then begins anew, with what
  // was below; a tap is lost.
  static void coverScene(float seconds);

  // Dims the screen and turns a wheel.
  void AddWait();

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
};
