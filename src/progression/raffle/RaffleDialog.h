#pragma once

#include <cstdint>

#include "ui/SoonDialog.h"

// The raffle wheel.
class RaffleDialog : public SoonDialog {
 public:
  static RaffleDialog* create() { return engine::make<RaffleDialog>(); }
  void SetUserScore(int64_t) {}
};
