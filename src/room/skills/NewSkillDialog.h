#pragma once

#include "engine/scene/Node.h"

// The new skill shows itself in the middle of the screen and flies to the player's cannon, which is ready for
// it then.
class NewSkillDialog : public engine::Node {
 public:
  // Adds itself to the display. The skill will strike with the value `cannon`.
  static void show(engine::Node* display, engine::Vec2 target, int cannon);

 private:
  void flyFinish();

  int cannon_ = 0;
};
