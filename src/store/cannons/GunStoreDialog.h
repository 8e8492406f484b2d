#pragma once

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// The shop of cannons: four that are good to look at, no stronger than others. The chosen one stands on a
// stage and fires its own shots and nets.
class GunStoreDialog : public Dialog, public PayBase {
 public:
  static GunStoreDialog* create() { return engine::make<GunStoreDialog>(); }
  GunStoreDialog();

 private:
  void fill() override;
  void updateView();
  void onClickGunBtn(int cannon);
  void buy(int cannon);
  void paySuccess(const std::string&) override { updateView(); }
  void scoreFlyFinish() override {}

  int shown_ = 0;
};
