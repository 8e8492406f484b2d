#pragma once

#include "activities/list/EventPage.h"

struct StarsTimeAnswer;

// The page of star time: tonight's seven stars, the jar that they fly into at a tap, and the prizes for stars
// in the jar.
class ActivityStarsTime : public EventPage {
 public:
  static ActivityStarsTime* create() { return engine::make<ActivityStarsTime>(); }
  ActivityStarsTime();

  void update() override;

 private:
  void showStar(int star);
  void showPrices();
  void catchStar(int star);
  void exchange(int prize);
  void exchanged(const StarsTimeAnswer& answer);
};
