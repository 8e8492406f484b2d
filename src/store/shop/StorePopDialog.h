#pragma once

#include "store/StoreHelper.h"
#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// What is in a bag, and a button that buys it.
class StorePopDialog : public Dialog, public PayBase {
 public:
  static StorePopDialog* create() { return engine::make<StorePopDialog>(); }
  StorePopDialog();
  void SetShowInfo(StoreHelper::Bags bags, int bag);

 private:
  void fill() override;
  void showThing(int place, const SeaPrizeInfo& prize);
  void buy();
  void pay();
  void scoreFlyFinish() override {}

  StoreHelper::Bags bags_ = StoreHelper::kVip;
  int bag_ = 0;
  const StoreBagInfo* shown_ = nullptr;
};
