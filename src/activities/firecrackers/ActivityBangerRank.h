#pragma once

#include "activities/rankboard/PrizeRankList.h"

struct BangerRankAnswer;

// Who has gathered the most firecrackers, today and in the whole event. The service that ranks isn't there
// yet: both boards say so, and what a place would bring.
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
