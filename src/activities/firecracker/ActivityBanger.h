#pragma once

#include <string>

#include "activities/calendar/EventPage.h"

struct BangerAnswer;

// The page of the firecrackers: a large one whose fuse burns, and what the event has brought so far.
class ActivityBanger : public EventPage {
 public:
  static ActivityBanger* create() { return engine::make<ActivityBanger>(); }
  ActivityBanger();

  void update() override;

 private:
  void light(int choice);
  void lit(const BangerAnswer& answer);
  void bursts();
  void buy(int pack);
  void paySuccess(const std::string&) override { update(); }

  SeaPrizes won_;  // while the fuse burns
};
