#pragma once

#include "activities/list/EventPage.h"

struct LuckyEggAnswer;

// The page of the lucky eggs: three in their nests. A hammer smashes those that a purchase has opened.
class ActivityLuckyEgg : public EventPage {
 public:
  static ActivityLuckyEgg* create() { return engine::make<ActivityLuckyEgg>(); }
  ActivityLuckyEgg();

  void update() override;

 private:
  void smash(int egg);
  void smashed(const LuckyEggAnswer& answer);
  void cracks();
  void breaks();
  void showShell(int egg, int state);
  void buy(int) { openStore(); }
  void openStore();
  void paid(int) { update(); }

  int egg_ = 0;    // the egg under the hammer
  SeaPrizes won_;  // what that egg holds
};
