#pragma once

#include "ui/Dialog.h"

// Explains how a player who has left his phone number gets his prize.
class ExchangeHelpDialog : public Dialog {
 public:
  static ExchangeHelpDialog* create() { return engine::make<ExchangeHelpDialog>(); }
  ExchangeHelpDialog() : Dialog("ExchangeHelpDialog.json") {}
};
