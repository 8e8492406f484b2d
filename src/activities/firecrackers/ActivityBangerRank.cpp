#include "activities/firecrackers/ActivityBangerRank.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "server/Talk.h"

namespace {

constexpr int kRankRequest = 100;
constexpr int kFirstOrder = 10;
constexpr RankKeys kKeys = {"rank", "head", "feat", "", 2738};

using Crackers = ActivityBangerHelper;

HolidayActiveHelper* calendar() {
  return HolidayActiveHelper::share();
}

}  // namespace

ActivityBangerRank::ActivityBangerRank() : PrizeRankList(kKeys, kRankRequest, kFirstOrder) {
  hear(&ActivityBangerRank::GetPrizeSuccess);
}

// What the player has gathered today is known without the service.
void ActivityBangerRank::fill() {
  PrizeRankList::fill();
  Json::Value own;
  own[kKeys.points] = Crackers::share()->GetBangerCount();
  if (!isTotal()) showRanks({}, own);
  get("Img_Self")->get("Label_Points")->setVisible(!isTotal());
}

// The service uses other keys for the day than for the whole event.
void ActivityBangerRank::answered(const Json::Value& answer) {
  Json::Value ranks(Json::arrayValue);
  for (const Json::Value& each : json::list(answer, isTotal() ? "all" : "week")) {
    Json::Value player;
    player[kKeys.place] = json::number32(each, "rank");
    player[kKeys.look] = json::number32(each, "head");
    player[kKeys.points] = json::number32(each, isTotal() ? "height_feat" : "featweek");
    player["nickName"] = json::text(each, "name");
    ranks.append(player);
  }
  Json::Value own;
  own[kKeys.place] = json::number32(answer["self"], isTotal() ? "rank" : "rankweek");
  own[kKeys.points] = json::number32(answer["self"], isTotal() ? "feat" : "featweek");
  showRanks(ranks, own);
  get("Img_Self")->get("Label_Points")->setVisible(true);
  // The day's prize is for the day before, which stands last in the list.
  const Json::Value& past = json::list(answer, "afterweek");
  setPlace(isTotal()      ? own[kKeys.place].asInt()
           : past.empty() ? 0
                          : json::number32(past[past.size() - 1], "rank"));
}

bool ActivityBangerRank::isDue() const {
  bool isTime = !isTotal() || calendar()->IsGetPrizeDay(event::kFirecrackers);
  return isTime && Crackers::share()->isOpen() && Crackers::share()->GetBangerPrize(rank());
}

// The day's prize can be taken until midnight, the event's until the event ends.
int64_t ActivityBangerRank::secondsToClaim() const {
  constexpr int64_t kDay = 24 * 3600;
  int64_t left = calendar()->GetCountDown(event::kFirecrackers);
  return isTotal() ? left : left % kDay;
}

void ActivityBangerRank::askForPrize(int place) {
  ask(BangerRankRequest{place});
}

void ActivityBangerRank::GetPrizeSuccess(const BangerRankAnswer& answer) {
  celebrate(answer.prize);
}
