#include "activities/ballmatch/ActivityWorldCupRank.h"

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "server/Talk.h"

namespace {

constexpr int kRankRequest = 100;
constexpr RankKeys kKeys = {"position", "avatar", "goldBallCount", "", 2860};

using Ball = ActivityWorldCupHelper;

}  // namespace

ActivityWorldCupRank::ActivityWorldCupRank() : PrizeRankList(kKeys, kRankRequest) {
  hear(&ActivityWorldCupRank::GetPrizeSuccess);
  notice::UpdateWorldCupUI.listen({this, &ActivityWorldCupRank::ShowPrizeInfo});
}

const ActivityWorldCupRank::Board& ActivityWorldCupRank::board() const {
  static const Board day = {2840, {1, 2, 3, 100, 1000}};
  static const Board total = {2841, {1, 2, 3, 10, 50, 100}, 16};
  return rank_ == Ball::kTotalRank ? total : day;
}

void ActivityWorldCupRank::fill() {
  PrizeRankList::fill();
  Ball::share()->AsyncGetRank(rank_, 1);
}

// The first entry is the player's own, the others come by their places.
void ActivityWorldCupRank::answered(const Json::Value& answer) {
  const Json::Value& content = json::list(answer, "content");
  if (content.empty()) return;
  Json::Value own;
  own[kKeys.points] = json::number32(content[0], kKeys.points);
  // Without golden balls one has no place.
  own[kKeys.place] = own[kKeys.points] == 0 ? 0 : json::number32(content[0], kKeys.place);
  Json::Value ranks(Json::arrayValue);
  for (Json::ArrayIndex i = 1; i < content.size(); ++i) {
    Json::Value player;
    player[kKeys.place] = i;
    player[kKeys.look] = json::number32(content[i], kKeys.look);
    player[kKeys.points] = json::number32(content[i], kKeys.points);
    player["nickName"] = json::text(content[i], "nickname");
    ranks.append(player);
  }
  showRanks(ranks, own);
  // The day's prize is for the place of the day before.
  setPlace(rank_ == Ball::kTotalRank ? own[kKeys.place].asInt()
                                     : json::number32(content[0], "beforePosition"));
}

SeaPrizeInfo ActivityWorldCupRank::prizeOf(int place) const {
  return Ball::dayPrize(place).front();
}

bool ActivityWorldCupRank::isDue() const {
  bool isTime = rank_ == Ball::kDayRank || Ball::IsGetPrizeDay();
  return isTime && Ball::share()->GetWorldCupPrize(rank_);
}

int64_t ActivityWorldCupRank::secondsToClaim() const {
  return Ball::share()->secondsToClaim(rank_);
}

void ActivityWorldCupRank::askForPrize(int place) {
  ask(BallRankRequest{place});
}

void ActivityWorldCupRank::GetPrizeSuccess(const BallRankAnswer& answer) {
  celebrate(answer.prize);
}
