#pragma once

#include "server/payout/NetJudge.h"

namespace FishSpace {

// Judges the catches of an ordinary room. The gold goes to the seat's score, the payout control decides how
// lucky the player is, and the player's own catches count for his tasks, medals and events.
//
// Each hit is a draw of its own: earlier ones don't count, and whoever catches the fish gets all that it
// pays.
class RoomJudge : public NetJudge {
 public:
  RoomJudge(FishesManageServer& server, const Impact& impact);

 private:
  bool canBeCaught(const FishBase& fish) const override;
  bool isCaught(const FishBase& fish, int value) override;
  void missed(const FishBase& fish) override;
  void caught(const FishBase& fish) override;
  void settle() override;

  float rate() const;
  int chanceOf(const FishBase& fish, int value);
  int boxBombChance(float rate, int value);
  void countWin();

  const bool own_;
  int64_t bombPool_ = 0;  // what a box bomb may still pay
  int extraGold_ = 0;
};

}  // namespace FishSpace
