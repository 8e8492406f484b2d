#pragma once

#include "engine/scene/Layer.h"

// The topmost layer of every scene: sparks wherever a finger touches, over every dialog and without taking
// the touch away; and the spotlight that shows a player his own cannon.
class TouchEffectLayer : public engine::Layer {
 public:
  static TouchEffectLayer* create();

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;
  void leave() override;

 protected:
  void registerTouches() override;

 private:
  // `point`: a Vec2, the cannon's place on the screen.
  void onShowGunShadow(void* point);
};
