#pragma once

#include "engine/base/Object.h"

class UIGameLayer;

// The next task of the new player's chain, below the room's name: how far it is done, and its prize. It is
// there only while the chain runs.
class NewPlayerPanel : public engine::Object {
 public:
  static constexpr int kTag = 350;  // a press opens the whole chain

  explicit NewPlayerPanel(UIGameLayer* display);
  void draw();

 private:
  UIGameLayer* display_;
};
