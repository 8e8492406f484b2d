#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls these two: a thank-you after a purchase, and a page on which a player can have
// his open orders checked.
class PaySuccess : public Dialog {
 public:
  static PaySuccess* create() { return engine::make<PaySuccess>(); }
  PaySuccess();
};

class OffsetDialog : public Dialog {
 public:
  static OffsetDialog* create() { return engine::make<OffsetDialog>(); }
  OffsetDialog();

 private:
  void repair();
};
