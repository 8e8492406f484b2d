#pragma once

#include "activities/rankboard/RankList.h"

// Nothing in the game calls this. It is for the event of the fish ponds: who has won most there.
class AcitvityFishpondOverlordRank : public RankList {
 public:
  static AcitvityFishpondOverlordRank* create() { return engine::make<AcitvityFishpondOverlordRank>(); }
  AcitvityFishpondOverlordRank();

 private:
  void answered(const Json::Value& answer) override;

  std::string request_;
};
