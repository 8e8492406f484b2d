#pragma once

#include <string>

#include "activities/list/EventPage.h"

struct YarvelAnswer;

// Nothing in the game calls this. It is the page of the event with phones as prizes: shells to buy and to
// open, and the ways to the two boards.
class ActivityYarvel : public EventPage {
 public:
  static ActivityYarvel* create() { return engine::make<ActivityYarvel>(); }
  ActivityYarvel();

  void update() override;

 private:
  void buy(int pack);
  void bought(int shells);
  void open(int choice);
  void opened(const YarvelAnswer& answer);
  void showRanks(int board);
  void showRules();

  int gold_ = 0;  // the gold that comes with the last order
};
