#pragma once

#include "ui/SoonDialog.h"

// The drill game: how deep does one dare to go?
class DrillLayer : public SoonDialog {
 public:
  static DrillLayer* create() { return engine::make<DrillLayer>(); }
};
