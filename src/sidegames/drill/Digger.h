#pragma once

#include "engine/animation/Armature.h"
#include "sidegames/drill/DrillPoint.h"

// The machine that eats its way through the ground, with an otter at the window. It carries a light, since it
// is dark below.
class Digger : public engine::Armature {
 public:
  // The drill's kind, 0 to 3.
  static Digger* create(int kind);

  void move(DrillDirection direction);
  void stand();

 private:
  explicit Digger(int kind);
  void play(bool moves);

  int kind_;
  bool sideways_ = false;
};
