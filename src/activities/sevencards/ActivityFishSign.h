#pragma once

#include "activities/list/EventPage.h"

struct FishSignAnswer;

// The page of the seven cards. One button turns today's card over, then another button takes the prize.
class ActivityFishSign : public EventPage {
 public:
  static ActivityFishSign* create() { return engine::make<ActivityFishSign>(); }
  ActivityFishSign();

  void update() override;

 private:
  void showCard(int card);
  void sign();
  void take();
  void given(const FishSignAnswer& answer);
};
