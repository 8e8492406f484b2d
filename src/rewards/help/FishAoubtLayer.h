#pragma once

#include "ui/SoonDialog.h"

// Help: what the game is and how it is played.
class FishAoubtLayer : public SoonDialog {
 public:
  static FishAoubtLayer* create();
  void SetLayerType(int) {}  // 0 = about the game, 1 = its controls
};
