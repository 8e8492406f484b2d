#pragma once

#include "activities/rankboard/RankList.h"

// Nothing in the game calls this. It is for the event with phones as prizes: the places of the days that are
// over, a tab for each.
class ActivityYarvelPastRank : public RankList {
 public:
  static ActivityYarvelPastRank* create() { return engine::make<ActivityYarvelPastRank>(); }
  ActivityYarvelPastRank();

 private:
  void fill() override;
  void fillDay(engine::Widget* row, int day);
  void choose(int day);
  void showDay();
  void answered(const Json::Value& answer) override;

  int day_ = 0;
};
