#pragma once

#include "activities/list/EventPage.h"

struct FishSignAnswer;

// The page of the seven cards. A button turns today's card over, and in its place another one takes the
// prize.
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
