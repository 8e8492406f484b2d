#include "activities/unused/fishpond/AcitvityFishpondOverlordRank.h"

#include "activities/unused/fishpond/ActivityFishpondOverlordHelper.h"

namespace {

constexpr int kTitleText = 2760;
constexpr int kWonText = 2761;  // how much gold was won, and how often
constexpr RankKeys kKeys = {"myOrder", "head", "sumGold", "sumAwardNum", kWonText};
constexpr int kRequest = 135;

}  // namespace

AcitvityFishpondOverlordRank::AcitvityFishpondOverlordRank()
    : RankList("ActivityRanks.json", kTitleText, kKeys, kRequest),
      request_(ActivityFishpondOverlordHelper::query("rank", 0, 0)) {}

void AcitvityFishpondOverlordRank::answered(const Json::Value& answer) {
  showRanks(json::list(answer, "rows"), answer["my"]);
}
