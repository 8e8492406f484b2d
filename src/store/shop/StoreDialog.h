#pragma once

#include "ui/Dialog.h"

// The store: a tab each for gold, today's offers, three kinds of bags, and gems. Above them are the
// player's gold and gems, and his progress as a VIP.
class StoreDialog : public Dialog {
 public:
  enum Tab { kGold, kLimitedTime, kVipBags, kMedalBags, kPropBags, kGems };
  static constexpr int kTag = 99998;  // in the running scene

  // Opens the store over whatever the player sees, or turns the open store to that tab. Null when there is no
  // scene yet.
  static StoreDialog* open(Tab tab = kGems);
  // For a button with a red dot: opens the store at a free bag that waits, otherwise at the gems.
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
