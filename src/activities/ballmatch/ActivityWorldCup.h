#pragma once

#include "activities/list/EventPage.h"

struct FootballAnswer;

// Nothing in the game calls this: the calendar never opens its event. It is for the page of the ball match,
// where the player kicks his footballs, and from where he gets to the matches and the ranks.
class ActivityWorldCup : public EventPage {
 public:
  static ActivityWorldCup* create() { return engine::make<ActivityWorldCup>(); }
  ActivityWorldCup();

  void update() override;
  void enter() override;

 private:
  void Raffle();
  void RaffleOver(const FootballAnswer& answer);
  void openRules();
  void openMatches();
  void openDayRank();
  void openTotalRank();
  void openRank(int rank);
};
