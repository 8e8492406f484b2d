#pragma once

#include "ui/SoonDialog.h"

// The dice board, with the stages and the fish farm on it.
class GoldenFisheryDialog : public SoonDialog {
 public:
  static GoldenFisheryDialog* create() { return engine::make<GoldenFisheryDialog>(); }
};
