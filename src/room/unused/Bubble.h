#pragma once

#include "ui/scene/SubLayer.h"

// Nothing in the game calls this: bubbles that rise along the edges of the screen.
class Bubble : public SubLayer {
 public:
  static Bubble* create(engine::Node* owner);

  void enter() override;
};
