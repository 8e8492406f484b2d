#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a dialog in the lobby that announces the recharge ladder and
// leads there.
class PayAwardHintDialog : public Dialog {
 public:
  static PayAwardHintDialog* create() { return engine::make<PayAwardHintDialog>(); }
  PayAwardHintDialog();

  void leave() override;

 private:
  void go();
};
