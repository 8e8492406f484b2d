#pragma once

#include "ui/Dialog.h"

// Shows what the animal wheel pays.
class AnimalGameHelpLayer : public Dialog {
 public:
  static AnimalGameHelpLayer* create() { return engine::make<AnimalGameHelpLayer>(); }
  AnimalGameHelpLayer() : Dialog("AnimalGameHelpLayer.json") { closeBy("Btn_Exit"); }
};
