#pragma once

#include "ui/SoonDialog.h"

// The player's achievements, and what each day's medals pay.
class FruitionLayer : public SoonDialog {
 public:
  static FruitionLayer* create() { return engine::make<FruitionLayer>(); }
};
