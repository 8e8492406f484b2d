#pragma once

#include "ui/SoonDialog.h"

// What the medals mean.
class MedalInfoLayer : public SoonDialog {
 public:
  static MedalInfoLayer* create() { return engine::make<MedalInfoLayer>(); }
};
