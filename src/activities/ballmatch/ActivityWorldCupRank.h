#pragma once

#include <vector>

#include "activities/rankboard/RankList.h"
#include "server/CLobbyDataSink.h"

struct BallRankAnswer;

// Nothing in the game calls this: the calendar never opens its event. It is for the ball match's two rank
// boards, the day's and that of the whole event: who has won the most golden balls, what the places bring,
// and the player's own prize.
class ActivityWorldCupRank : public RankList, public CLobbyDataSink {
 public:
  static ActivityWorldCupRank* create() { return engine::make<ActivityWorldCupRank>(); }
  ActivityWorldCupRank();

  // ActivityWorldCupHelper::kDayRank or kTotalRank.
  void SetShowDex(int rank) { rank_ = rank; }

 private:
  // What one board has other than the other.
  struct Board {
    int title;                   // a text
    std::vector<int> lastPlace;  // of each prize
  };
  const Board& board() const;
  bool isRanked() const { return place_ >= 1 && place_ <= board().lastPlace.back(); }
  bool mayClaim() const;

  void fill() override;
  void answered(const Json::Value& answer) override;
  void ShowPrizeInfo();
  void fillPrize(engine::Widget* row, int number);
  void onUpdateBangerRankTime(float = 0);

  void claim();
  void GetPrizeSuccess(const BallRankAnswer& answer);
  void exchangeSuccess();
  void exchangeError(int text);

  int rank_ = 0;
  int place_ = 0;  // that the prize is for: the day's goes by the day before; 0 = none
};
