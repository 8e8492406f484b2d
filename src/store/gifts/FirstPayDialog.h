#pragma once

#include "app/bridge/PayPoints.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/Purchases.h"
#include "ui/Dialog.h"

// The pack that everybody can have once: gold, skills, a yacht and a golden drill for a few gems, which the
// player buys in the same step.
class FirstPayDialog : public Dialog, public PayBase {
 public:
  static constexpr int kGold = payPoint(PayId::FirstPack).iAmount;

  static FirstPayDialog* create() { return engine::make<FirstPayDialog>(); }
  FirstPayDialog();

 private:
  void fill() override;
  void buy();
  void buyPack();
  void paySuccessHW(const std::string& answer) override;
  void scoreFlyFinish() override { destroy(); }
};
