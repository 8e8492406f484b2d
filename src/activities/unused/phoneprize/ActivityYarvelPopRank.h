#pragma once

#include "activities/rankboard/RankList.h"

// Nothing in the game calls this. It is for the event with phones as prizes: its ranks as a window that the
// lobby opens by itself, with the game's news after it.
class ActivityYarvelPopRank : public RankList {
 public:
  static ActivityYarvelPopRank* create() { return engine::make<ActivityYarvelPopRank>(); }
  ActivityYarvelPopRank();

 private:
  void answered(const Json::Value& answer) override;
  void closeForNews();
};
