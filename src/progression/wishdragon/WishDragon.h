#pragma once

#include "ui/SoonDialog.h"

// The wish dragon, and what it grants.
class WishDragon : public SoonDialog {
 public:
  static WishDragon* create() { return engine::make<WishDragon>(); }
  WishDragon() : SoonDialog(false) {}
  void SetShowDex(int) {}  // 0 = the dragon ball comes, 1 = a wish is granted
  void SetPrizeInfo(int, int, int, int, int, int, int) {}

 private:
  void closed() override;
};
