#pragma once

#include <string>

#include "activities/list/EventPage.h"

struct EveryDayPayAnswer;

// The page of "a pack a day": five stones across a bay, and the great prize on the far shore.
class ActivityEveryDayPay : public EventPage {
 public:
  static ActivityEveryDayPay* create() { return engine::make<ActivityEveryDayPay>(); }
  ActivityEveryDayPay();

  void update() override;

 private:
  void showDay(int day);
  void tapped(int day);
  void takeGreat();
  void buy();
  void paySuccess(const std::string&) override { update(); }
  void paid(int) { update(); }
  void given(const EveryDayPayAnswer& answer);
};
