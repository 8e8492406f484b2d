#pragma once

#include <string>

#include "activities/list/EventPage.h"

struct FestivalAnswer;

// The page of the festival: a stall with five things, and the player's coins.
class ActivityFestival : public EventPage {
 public:
  static ActivityFestival* create() { return engine::make<ActivityFestival>(); }
  ActivityFestival();

  void update() override;

 private:
  void takeCoins();
  void buy(int pack);
  void exchange(int offer);
  void given(const FestivalAnswer& answer);
  void sayBought() override;

  int bought_ = 0;  // the coins of the last order
};
