#pragma once

#include "activities/rankboard/PrizeRankList.h"

struct BallRankAnswer;

// Nothing in the game calls this: the calendar never opens its event. It is for the ball match's two rank
// boards, the day's and that of the whole event: who has won the most golden balls.
class ActivityWorldCupRank : public PrizeRankList {
 public:
  static ActivityWorldCupRank* create() { return engine::make<ActivityWorldCupRank>(); }
  ActivityWorldCupRank();

 private:
  void fill() override;
  void answered(const Json::Value& answer) override;
  bool isDue() const override;
  int64_t secondsToClaim() const override;
  void askForPrize(int place) override;
  void GetPrizeSuccess(const BallRankAnswer& answer);
};
