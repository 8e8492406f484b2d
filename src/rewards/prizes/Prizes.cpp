#include "rewards/prizes/Prizes.h"

#include <algorithm>
#include <limits>

#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "core/Notices.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/FishesManageServer.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

template <SkillKind Skill>
void skill(int, int count) {
  SkillPropHelper::share()->AddSkill(Skill, count);
}

// A run of kinds of prizes that stand for a run of kinds of things in the bag.
template <PropType First>
void props(int place, int count) {
  SkillPropHelper::share()->AddProp(First + place, count);
}

void skillPacks(int, int count) {
  SkillPropHelper::share()->AddSkillPackge(count);
}

void seasonResource(int place, int count) {
  constexpr int kActivities[] = {17, 19, 20, 21, 23, 24};
  ActivityNewActivityHelper::share()->AddRes(kActivities[place], count);
}

void seasonTool(int place, int count) {
  constexpr int kActivities[] = {16, 17, 18, 19, 20, 21, 23, 24};
  constexpr int kTiers = ActivityNewActivityHelper::kTiers;
  ActivityNewActivityHelper::share()->AddProp(kActivities[place / kTiers], place % kTiers, count);
}

constexpr int kFirstToWin = 7;  // kind of cannon

void cannon(int place, int) {
  CannonWardrobe::share()->GetNewGun(kFirstToWin + place);
}

void firecrackers(int, int count) {
  constexpr int kBought = 1;
  ActivityBangerHelper::share()->AddBangerCount(kBought, count);
}

void prestige(int, int count) {
  BossPropHelper::share()->AddPrestige(count);
}

// What a throw on the dice board costs.
void diceEnergy(int, int count) {
  GoldenFisheryHelper::share()->addVIT(count);
}

void yachtParts(int place, int count) {
  YachtHelper::share()->AddYachtProp(place, count);
}

void rods(int place, int count) {
  YachtHelper::share()->AddFishingRod(place, count);
}

void yachts(int place, int count) {
  YachtHelper::share()->AddYachtNum(place, count);
}

// What each run of kinds is. Gold is paid apart. The rest is nothing to keep: the fire skill begins when its
// prize is collected, and "better luck next time" is no more than that.
struct Things {
  int first;
  int last;
  void (*add)(int place, int count);  // the place in the run
};
constexpr Things kThings[] = {
    {kFreezePrize, kFreezePrize, skill<SkillKind::kFreeze>},
    {kLockPrize, kLockPrize, skill<SkillKind::kLock>},
    {kCannonBanPrize, kCannonBanPrize, skill<SkillKind::kCannonBan>},
    {kFrenzyPrize, kFrenzyPrize, skill<SkillKind::kFrenzy>},
    {kFirstBoxBombPrize, kFirstBoxBombPrize + 3, props<prop::kFirstBoxBomb>},
    {kFirstVipBagPrize, kFirstVipBagPrize + 4, props<prop::kFirstVipBag>},
    {kSkillPackPrize, kSkillPackPrize, skillPacks},
    {kFirstTicketPackPrize, kFirstTicketPackPrize + 2, props<prop::kFirstTicketPack>},
    {kRaffleTicketPrize, kRaffleTicketPrize, props<prop::kRaffleTicket>},
    {kSeaLotteryPrize, kSeaLotteryPrize, props<prop::kSeaLottery>},
    {kFirstDrillPrize, kFirstDrillPrize + 3, props<prop::kFirstDrill>},
    {kFirstSeasonResourcePrize, kFirstSeasonResourcePrize + 5, seasonResource},
    {kFirstCannonPrize, kLastCannonPrize, cannon},
    {kFirecrackerPrize, kFirecrackerPrize, firecrackers},
    {kPrestigePrize, kPrestigePrize, prestige},
    {kFirstYachtPartPrize, kFirstYachtPartPrize + 2, yachtParts},
    {kFirstRodPrize, kFirstRodPrize + 2, rods},
    {kFirstYachtPrize, kFirstYachtPrize + 2, yachts},
    {kFirstSubmarinePrize, kFirstSubmarinePrize + 2, props<prop::kFirstSubmarine>},
    {kDicePrize, kDicePrize, diceEnergy},
    {kHourGlassPrize, kHourGlassPrize, props<prop::kHourGlass>},
    {kFirstSeasonToolPrize, kLastSeasonToolPrize, seasonTool},
};

void giveAll(const SeaPrizes& prizes, bool notify) {
  bool things = false;
  for (const SeaPrizeInfo& prize : prizes) {
    if (prize.count <= 0) continue;
    auto count = static_cast<int>(std::min<int64_t>(prize.count, std::numeric_limits<int32_t>::max()));
    for (const Things& run : kThings) {
      if (prize.type < run.first || prize.type > run.last) continue;
      run.add(prize.type - run.first, count);
      things = true;
    }
  }
  int64_t gold = goldIn(prizes);
  if (gold > 0) FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, notify);
  if (things) notice::UpdateBoxBombCount.post();
  notice::UpdateHint.post();
}

}  // namespace

void Prizes::give(const SeaPrizes& prizes) {
  giveAll(prizes, true);
}

void Prizes::giveQuietly(const SeaPrizes& prizes) {
  giveAll(prizes, false);
}

void Prizes::add(SeaPrizes& prizes, const SeaPrizeInfo& prize) {
  auto same = std::find_if(prizes.begin(), prizes.end(),
                           [&](const SeaPrizeInfo& one) { return one.type == prize.type; });
  if (same == prizes.end()) {
    prizes.push_back(prize);
  } else {
    same->count += prize.count;
  }
}

bool Prizes::isOwnedCannon(const SeaPrizeInfo& prize) {
  return prize.type >= kFirstCannonPrize && prize.type <= kLastCannonPrize &&
         CannonWardrobe::share()->GetIsHaveNewGun(kFirstToWin + prize.type - kFirstCannonPrize);
}
