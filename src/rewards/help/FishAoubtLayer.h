#pragma once

#include "ui/Dialog.h"

// Help: what the game is and how it is played. It has no pages yet, and says so.
class FishAoubtLayer : public Dialog {
 public:
  static FishAoubtLayer* create();
  void SetLayerType(int) {}  // 0 = about the game, 1 = its controls

  void enter() override;
};
