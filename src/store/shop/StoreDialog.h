#pragma once

#include "ui/SoonDialog.h"

// The store: gold, gems, bags and offers, each on a tab of its own.
class StoreDialog : public SoonDialog {
 public:
  enum Tab { kGold, kLimitedTime, kVipBags, kMedalBags, kPropBags, kGems };
  static constexpr int kTag = 99998;  // in the running scene

  // Opens it over whatever the player sees, or turns the open store to that tab. Null when there is no scene
  // yet.
  static StoreDialog* open(Tab tab = kGems);

  static StoreDialog* create() { return engine::make<StoreDialog>(); }
  void setShowIdex(int) {}  // the tab that it opens on
  void showBtn(int) {}      // turns to a tab

 private:
  void closed() override;
};
