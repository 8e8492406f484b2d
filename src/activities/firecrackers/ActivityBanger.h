#pragma once

#include <string>

#include "activities/list/EventPage.h"

struct BangerAnswer;
struct Purchase;

// The page of the firecrackers: a string of as many as the player has, whose fuse burns when he lights some,
// and what the event has brought so far.
class ActivityBanger : public EventPage {
 public:
  static ActivityBanger* create() { return engine::make<ActivityBanger>(); }
  ActivityBanger();

  void update() override;

 private:
  void hang(engine::Widget* cracker, int number);
  void light(int choice);
  void lit(const BangerAnswer& answer);
  void bursts();
  void showWon();
  void buy(int pack);
  void paid(const Purchase& purchase);
  void paySuccess(const std::string&) override;
  void openInfo();
  void openDayRanks();
  void openRanks();

  SeaPrizes won_;     // shown when the fuse has burnt down
  SeaPrizes bought_;  // what the last order brings
};
