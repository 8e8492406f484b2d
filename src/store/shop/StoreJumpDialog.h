#pragma once

#include "ui/Dialog.h"

// Something costs more gems than the player has: how many are missing, and a way to more.
class StoreJumpDialog : public Dialog {
 public:
  static StoreJumpDialog* create() { return engine::make<StoreJumpDialog>(); }
  StoreJumpDialog();
  void setMissing(int gems) { missing_ = gems; }

 private:
  void fill() override;
  void openStore();

  int missing_ = 0;
};
