#pragma once

#include "activities/rankboard/RankList.h"
#include "activities/unused/phoneprize/YarvelPlaces.h"
#include "server/CLobbyDataSink.h"

struct YarvelPlaceAnswer;

// Nothing in the game calls this. It is for the two rank boards of the event with phones as prizes: today's,
// which pays yesterday's places, and that of the whole event, which pays in the last days. Things are ordered
// with a phone number, gold is paid at once.
class ActivityYarvelRank : public RankList, public CLobbyDataSink {
 public:
  static ActivityYarvelRank* create() { return engine::make<ActivityYarvelRank>(); }
  ActivityYarvelRank();

  // ActivityYarvelHelper::kDay or kYear.
  void SetShowDex(int board);

 private:
  void fill() override;
  void answered(const Json::Value& answer) override;
  void showPrizes();
  void fillPrize(engine::Widget* row, int number);
  void UpdateYarvelRankTime(float);
  // Whether the player's place can be paid now.
  bool isDue() const;
  void take();
  void given(const YarvelPlaceAnswer& answer);
  void ordered(int) { showPrizes(); }
  void confirmed();
  void refused(int text);
  void showPastDays();

  int board_ = 0;
  int place_ = 0;  // the place that is paid; 0 = none
  engine::Weak<engine::Node> order_;
};
