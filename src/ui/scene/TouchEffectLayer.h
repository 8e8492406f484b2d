#pragma once

#include "engine/scene/Layer.h"

// The topmost layer of every scene: sparks wherever a finger touches, over every dialog and without taking
// the touch away; and the spotlight that shows a player his own cannon.
class TouchEffectLayer : public engine::Layer {
 public:
  TouchEffectLayer();
  static TouchEffectLayer* create();

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;

 protected:
  void registerTouches() override;

 private:
  void onShowGunShadow(engine::Vec2 cannon);
};
