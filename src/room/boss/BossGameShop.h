#pragma once

#include "ui/Dialog.h"

// The harbour stall where prestige is spent.
class BossGameShop : public Dialog {
 public:
  static BossGameShop* create() { return engine::make<BossGameShop>(); }
  BossGameShop();

 private:
  void fill() override;
  void fillCell(int cell);
  void buy(int cell);
};
