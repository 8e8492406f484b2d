#pragma once

#include "activities/rankboard/PrizeRankList.h"

struct BangerRankAnswer;

// The rank boards of the firecrackers: who has gathered the most, today and in the whole event. There is no
// rank service yet, so nobody is on the boards, and only the day's shows what places bring.
class ActivityBangerRank : public PrizeRankList {
 public:
  static ActivityBangerRank* create() { return engine::make<ActivityBangerRank>(); }
  ActivityBangerRank();

 private:
  void fill() override;
  void answered(const Json::Value& answer) override;
  bool isDue() const override;
  int64_t secondsToClaim() const override;
  void askForPrize(int place) override;
  void GetPrizeSuccess(const BangerRankAnswer& answer);
};
