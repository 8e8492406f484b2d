#pragma once

#include "engine/scene/Node.h"

// The new skill shows itself in the middle of the screen and flies to the player's cannon, which is ready for
// it then.
class NewSkillDialog : public engine::Node {
 public:
  // Hangs itself into the display. The skill strikes with that cannon value.
  static void show(engine::Node* display, engine::Vec2 target, int cannon);

 private:
  void flyFinish();

  int cannon_ = 0;
};
