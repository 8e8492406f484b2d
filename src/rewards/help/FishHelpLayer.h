#pragma once

#include "ui/SoonDialog.h"

// The help of a room: what its fish pay, and what the skills do.
class FishHelpLayer : public SoonDialog {
 public:
  static FishHelpLayer* create() { return engine::make<FishHelpLayer>(); }
};
