#pragma once

#include "activities/rankboard/PrizeRankList.h"

struct BangerRankAnswer;

// Who has gathered the most firecrackers, today and in the whole event. The service that ranks isn't there
// yet: both boards say so, and what a place would bring.
class ActivityBangerRank : public PrizeRankList {
 public:
  static ActivityBangerRank* create() { return engine::make<ActivityBangerRank>(); }
  ActivityBangerRank();

  // ActivityBangerHelper::kDayRank or kTotalRank.
  void SetShowDex(int rank) { rank_ = rank; }

 private:
  void fill() override;
  void answered(const Json::Value& answer) override;
  const Board& board() const override;
  SeaPrizeInfo prizeOf(int place) const override;
  bool isDue() const override;
  int64_t secondsToClaim() const override;
  void askForPrize(int place) override;
  void GetPrizeSuccess(const BangerRankAnswer& answer);

  int rank_ = 0;
};
