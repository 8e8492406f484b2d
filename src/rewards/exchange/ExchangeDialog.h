#pragma once

#include "ui/SoonDialog.h"

// Where points are exchanged for prizes.
class ExchangeDialog : public SoonDialog {
 public:
  static ExchangeDialog* create() { return engine::make<ExchangeDialog>(); }
};
