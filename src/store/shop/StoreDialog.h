#pragma once

#include "ui/Dialog.h"

// The store: a tab each for gold, today's offers, three kinds of bags, and gems. What the player owns stands
// above them, and how far he has come as a VIP.
class StoreDialog : public Dialog {
 public:
  enum Tab { kGold, kLimitedTime, kVipBags, kMedalBags, kPropBags, kGems };
  static constexpr int kTag = 99998;  // in the running scene

  // Opens it over whatever the player sees, or turns the open store to that tab. Null when there is no scene
  // yet.
  static StoreDialog* open(Tab tab = kGems);
  // From a button with a red dot: to a free bag that waits, else to the gems.
  static void openWhereItWaits();

  static StoreDialog* create() { return engine::make<StoreDialog>(); }
  StoreDialog();

  void showBtn(int tab);
  void leave() override;

 private:
  void fill() override;
  void updateBtnInfo();
  void updateOwned();
  void purchased(int) { updateOwned(); }
  void showVip();
  void askForHelp();

  int tab_ = kGems;
  engine::Weak<LayoutLayer> page_;
};
