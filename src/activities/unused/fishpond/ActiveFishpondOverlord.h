#pragma once

#include "activities/list/EventPage.h"

struct FishpondPrizeAnswer;

// Nothing in the game calls this. It is the page of the event of the fish ponds: eight ponds, three stakes,
// and the pond that has won.
class ActiveFishpondOverlord : public EventPage {
 public:
  static ActiveFishpondOverlord* create() { return engine::make<ActiveFishpondOverlord>(); }
  ActiveFishpondOverlord();

  void update() override;
  void enter() override;

 private:
  void setFishpondNumb(int pond);
  void setFishTicket(int choice);
  void stake();
  void take();
  void given(const FishpondPrizeAnswer& answer);
  void showRanks();
  void UpdateActivityTime(float) { update(); }

  int pond_ = 0;
  int choice_ = 0;
};
