#include "activities/ballmatch/ActivityWorldCupRank.h"

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "server/Talk.h"

namespace {

constexpr int kRankRequest = 100;
constexpr int kFirstOrder = 16;
constexpr RankKeys kKeys = {"position", "avatar", "goldBallCount", "", 2860};

using Ball = ActivityWorldCupHelper;

}  // namespace

ActivityWorldCupRank::ActivityWorldCupRank() : PrizeRankList(kKeys, kRankRequest, kFirstOrder) {
  hear(&ActivityWorldCupRank::GetPrizeSuccess);
  notice::UpdateWorldCupUI.listen({this, &ActivityWorldCupRank::ShowPrizeInfo});
}

void ActivityWorldCupRank::fill() {
  PrizeRankList::fill();
  Ball::share()->AsyncGetRank(rank(), 1);
}

// The first entry is the player's own, the others come by their places.
void ActivityWorldCupRank::answered(const Json::Value& answer) {
  const Json::Value& content = json::list(answer, "content");
  if (content.empty()) return;
  Json::Value own;
  own[kKeys.points] = json::number32(content[0], kKeys.points);
  // A player without golden balls has no place.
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
  setPlace(isTotal() ? own[kKeys.place].asInt() : json::number32(content[0], "beforePosition"));
}

bool ActivityWorldCupRank::isDue() const {
  bool isTime = !isTotal() || Ball::IsGetPrizeDay();
  return isTime && Ball::share()->GetWorldCupPrize(rank());
}

int64_t ActivityWorldCupRank::secondsToClaim() const {
  return Ball::share()->secondsToClaim(rank());
}

void ActivityWorldCupRank::askForPrize(int place) {
  ask(BallRankRequest{place});
}

void ActivityWorldCupRank::GetPrizeSuccess(const BallRankAnswer& answer) {
  celebrate(answer.prize);
}
