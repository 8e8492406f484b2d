#pragma once

#include "ui/Dialog.h"

// How a prize gets to the player who has left a phone number.
class ExchangeHelpDialog : public Dialog {
 public:
  static ExchangeHelpDialog* create() { return engine::make<ExchangeHelpDialog>(); }
  ExchangeHelpDialog() : Dialog("ExchangeHelpDialog.json") {}
};
