#pragma once

#include "ui/SoonDialog.h"

// All the ways to gold for nothing: sign-in, relief, gift codes, sharing.
class FreeGoldDialog : public SoonDialog {
 public:
  static FreeGoldDialog* create() { return engine::make<FreeGoldDialog>(); }
  void SetUIGameLayer(engine::Node*) {}  // the display of the room that opens it
};
