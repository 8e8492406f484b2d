#include "activities/seasons/SeasonPlay.h"

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/exchange/PayAwardHelper.h"
#include "activities/gemladder/ActivityRewardHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "activities/seasons/SeasonPage.h"
#include "core/ScriptWords.h"
#include "engine/base/Random.h"
#include "progression/raffle/RaffleHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kTiers = ActivityNewActivityHelper::kTiers;
constexpr int kGrowth[kTiers] = {8, 20, 36, 64};
// Of a hundred draws 60 give the first, 30 the second and 10 the third.
constexpr SeaPrizeInfo kPrizes[kTiers][3] = {
    {{kGoldPrize, 100}, {kGoldPrize, 200}, {kRaffleTicketPrize, 1}},
    {{kGoldPrize, 200}, {kGoldPrize, 500}, {kRaffleTicketPrize, 1}},
    {{kGoldPrize, 500}, {kFirstDrillPrize, 1}, {kRaffleTicketPrize, 1}},
    {{kGoldPrize, 1000}, {kRaffleTicketPrize, 1}, {kFirstBoxBombPrize, 1}}};

ActivityNewActivityHelper* seasons() {
  return ActivityNewActivityHelper::share();
}

// Uses the cheapest tool that the player has. The caller gives what it wins.
SeasonAnswer useTool(int activity) {
  int tier = 0;
  while (tier < kTiers && seasons()->GetPropCount(activity, tier) == 0) ++tier;
  SeasonAnswer answer;
  if (tier == kTiers) {
    answer.status = SeasonAnswer::kNoTool;
    return answer;
  }
  int drawn = engine::Random::below(100);
  answer.won = kPrizes[tier][drawn < 60 ? 0 : drawn < 90 ? 1 : 2];
  seasons()->SubProp(activity, tier, 1);
  int award = seasons()->AddResGrowthValue(activity, kGrowth[tier]);
  answer.resource = kGrowth[tier] + award;
  answer.hasGrown = award > 0;
  seasons()->AddRes(activity, answer.resource);
  return answer;
}

SeasonAnswer buyTool(int activity, int tier) {
  SeasonAnswer answer;
  answer.action = tier == 0 ? SeasonRequest::kBuyForGold : SeasonRequest::kBuyForTickets;
  auto* server = FishSpace::FishesManageServer::share(true);
  if (tier == 0 && server->getRealScore() < kSeasonToolGold) {
    answer.status = SeasonAnswer::kNoGold;
  } else if (tier == 1 && RaffleHelper::share()->getLottery() < kSeasonToolTickets) {
    answer.status = SeasonAnswer::kNoTickets;
  } else {
    seasons()->SubGetPropTime(activity, tier, 1);
    seasons()->AddProp(activity, tier, 1);
    if (tier == 0) server->UpdateServerScore(-kSeasonToolGold, true);
    if (tier == 1) RaffleHelper::share()->addLottery(-kSeasonToolTickets);
  }
  return answer;
}

void play(const SeasonRequest& request) {
  if (!HolidayActiveHelper::share()->IsOpenHolidayActive(request.activity)) return;
  if (request.action == SeasonRequest::kUse) {
    SeasonAnswer answer = useTool(request.activity);
    Prizes::give({answer.won});
    return tell(answer);
  }
  int tier = request.action == SeasonRequest::kBuyForGold ? 0 : 1;
  if (seasons()->GetPropTime(request.activity, tier) > 0) tell(buyTool(request.activity, tier));
}

// Once a season is over, the tools that are left are used automatically, and what they bring buys all the
// prizes that it pays for.
void payRest(int activity) {
  constexpr int kMostTools = 10'000;
  if (!seasons()->isLeftOver(activity)) return;
  SeaPrizes rest;
  for (int i = 0; i < kMostTools; ++i) {
    SeasonAnswer used = useTool(activity);
    if (used.status != SeasonAnswer::kDone) break;
    Prizes::add(rest, used.won);
  }
  for (const SeaPrizeInfo& prize : PayAwardHelper::share()->takeRest(activity)) Prizes::add(rest, prize);
  seasons()->clear(activity);
  DatedEvent::dropLateGifts(kFirstSeasonToolPrize, kLastSeasonToolPrize);
  DatedEvent::giveAfterEnd(rest);
}

template <int Number>
bool waits() {
  // The season's page leads to the recharge ladder, so its red dot covers both. The ladder is asked first:
  // the last prizes that it gives are tools of the season, which payRest() uses up.
  bool ladderWaits = ActivityRewardHelper::share()->IsGetActiveTaskPrize();
  payRest(Number);
  seasons()->isNewDay(Number);
  return ladderWaits || seasons()->IsGetActiveTaskPrize(Number);
}

template <int Number>
void add() {
  Events::add(Number, {[]() -> EventPage* { return new SeasonPage(Number); }, waits<Number>});
}

}  // namespace

void registerSeasons() {
  Prizes::keep(kFirstSeasonResourcePrize, 6, [](int place, int count) {
    constexpr int kWithResource[] = {event::kDigForGems, event::kSweets,  event::kDragonBoats,
                                     event::kHarbour,    event::kNavyDay, event::kLanterns};
    seasons()->AddRes(kWithResource[place], count);
  });
  Prizes::keep(kFirstSeasonToolPrize, 8 * kTiers, [](int place, int count) {
    seasons()->AddProp(event::kSeasons[place / kTiers], place % kTiers, count);
  });
  add<event::kPlantATree>();
  add<event::kDigForGems>();
  add<event::kFlowers>();
  add<event::kSweets>();
  add<event::kDragonBoats>();
  add<event::kHarbour>();
  add<event::kNavyDay>();
  add<event::kLanterns>();
  Requests::lobby().answer<SeasonRequest>(play);
  ScriptWords::give("growth", [](const ScriptValues& values) {  // the event's number, and how much
    seasons()->AddResGrowthValue(values.number(0), values.number(1));
  });
  PayAwardHelper::registerFeature();
  ActivityRewardHelper::registerFeature();
}
