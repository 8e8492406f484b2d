#pragma once

#include "ui/SoonDialog.h"

// What each fish of the room pays.
class FishHelpIcon : public SoonDialog {
 public:
  static FishHelpIcon* create() { return engine::make<FishHelpIcon>(); }
};
