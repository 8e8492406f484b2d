#pragma once

#include "progression/unused/GiftCodeDialog.h"

// Nothing in the game calls this. It is for gift cards: the player types the code of a card, and gets gold
// and gems.
class GiftCardDialog : public GiftCodeDialog {
 public:
  static GiftCardDialog* create() { return engine::make<GiftCardDialog>(); }
  GiftCardDialog();

 private:
  void receive();
};
