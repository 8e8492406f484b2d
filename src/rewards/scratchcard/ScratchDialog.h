#pragma once

#include "ui/SoonDialog.h"

// The scratch card. Until one can scratch, it pays at once.
class ScratchDialog : public SoonDialog {
 public:
  static ScratchDialog* create() { return engine::make<ScratchDialog>(); }
  ScratchDialog() : SoonDialog(false) {}
  void SetPrize(int gold) { gold_ = gold; }

 private:
  void closed() override;

  int gold_ = 0;
};
