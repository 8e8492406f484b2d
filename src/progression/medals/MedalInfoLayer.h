#pragma once

#include "ui/Dialog.h"

// All medals, from the first to the highest, and what they are for.
class MedalInfoLayer : public Dialog {
 public:
  static MedalInfoLayer* create() { return engine::make<MedalInfoLayer>(); }
  MedalInfoLayer() : Dialog("MedalInfoLayer.json") {}
};
