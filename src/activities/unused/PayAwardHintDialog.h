#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for the lobby, to tell of the recharge ladder and lead there.
class PayAwardHintDialog : public Dialog {
 public:
  static PayAwardHintDialog* create() { return engine::make<PayAwardHintDialog>(); }
  PayAwardHintDialog();

  void leave() override;

 private:
  void go();
};
