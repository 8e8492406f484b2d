#pragma once

#include "activities/list/EventPage.h"

struct WelFareAnswer;

// The page of the welfare event: the level's three tasks, each with a stamp, and its prize.
class ActivityWelFare : public EventPage {
 public:
  static ActivityWelFare* create() { return engine::make<ActivityWelFare>(); }
  ActivityWelFare();

  void update() override;

 private:
  void showTask(int task);
  void stamp(int task);
  void take();
  void showRules();
  void given(const WelFareAnswer& answer);
};
