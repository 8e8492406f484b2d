#pragma once

#include "ui/SoonDialog.h"

// Music and effects, on or off.
class FishSetLayer : public SoonDialog {
 public:
  static FishSetLayer* create() { return engine::make<FishSetLayer>(); }
  void SetSetType(int) {}  // 0 = from the lobby, 1 = from a room
};
