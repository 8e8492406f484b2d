#pragma once

#include "progression/giftcodes/GiftCodeDialog.h"

// The code of a gift card is written in, and turns into gold and gems.
class GiftCardDialog : public GiftCodeDialog {
 public:
  static GiftCardDialog* create() { return engine::make<GiftCardDialog>(); }
  GiftCardDialog();

 private:
  void receive();
};
