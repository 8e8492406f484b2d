#pragma once

#include "ui/Dialog.h"

// Asks once more before points are exchanged for a prize.
class ExchangeScoreDialog : public Dialog {
 public:
  static ExchangeScoreDialog* create() { return engine::make<ExchangeScoreDialog>(); }
  ExchangeScoreDialog();

  void setType(int prize) { prize_ = prize; }

 private:
  void fill() override;
  void exchange();

  int32_t prize_ = 0;
};
