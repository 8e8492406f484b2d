// The game server's side of opening a thing from the bag: gives what is inside.

#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/bag/UsePropLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

// A prop that holds gold: `from` up to `from + range - 1`.
struct Purse {
  PropType prop;
  int from;
  int range;
};
constexpr Purse kPurses[] = {{4, 10000, 40001}, {5, 50000, 50001}, {6, 100000, 400001}, {7, 500000, 500001}};

// Props that hold several of prop::kSeaLottery.
struct LotteryPack {
  PropType prop;
  int count;
};
constexpr LotteryPack kLotteryPacks[] = {{15, 5}, {16, 10}, {17, 20}};

// Draws what is inside the thing, and notes it in the answer.
SeaPrizes contentsOf(PropType prop, PropUsedRecord& used) {
  if (prop == prop::kSkillPackage) {
    used.skillPackages = 1;
    return {{kFreezePrize, 1}, {kLockPrize, 1}};
  }
  for (const Purse& purse : kPurses) {
    if (prop != purse.prop) continue;
    used.gold = purse.from + engine::Random::below(purse.range);
    return {{kGoldPrize, used.gold}};
  }
  for (const LotteryPack& pack : kLotteryPacks) {
    if (prop != pack.prop) continue;
    used.lotteryProps = pack.count;
    return {{kSeaLotteryPrize, pack.count}};
  }
  // A VIP pack: the reward of level 1 to 5.
  constexpr int kLevels = 5;
  int level = prop - prop::kFirstVipBag + 1;
  const VipRewardInfo* reward =
      level <= kLevels ? VipLevelHelper::share()->receiveReward(level, false) : nullptr;
  if (!reward) return {};
  used.gold = reward->iScore;
  used.skillPackages = reward->iSkillPackage;
  used.cannonBans = reward->iSkill6;
  return reward->prizes();
}

void useProp(const UsePropRequest& request) {
  if (!SkillPropHelper::share()->UseProp(request.prop)) return;
  PropUsedRecord used;
  used.prop = request.prop;
  Prizes::give(contentsOf(request.prop, used));
  tell(used);
  notice::UpdateProp.post();
}

}  // namespace

void SkillPropHelper::registerFeature() {
  Prizes::keep(kFreezePrize, 4, [](int place, int count) {
    constexpr SkillKind kSkills[] = {SkillKind::kFreeze, SkillKind::kLock, SkillKind::kCannonBan,
                                     SkillKind::kFrenzy};
    share()->AddSkill(kSkills[place], count);
  });
  Prizes::keep(kSkillPackPrize, 1, [](int, int count) { share()->AddSkillPackge(count); });
  auto keepProps = [](int32_t firstPrize, int kinds, PropType first) {
    Prizes::keep(firstPrize, kinds, [=](int place, int count) { share()->AddProp(first + place, count); });
  };
  keepProps(kFirstBoxBombPrize, 4, prop::kFirstBoxBomb);
  keepProps(kFirstVipBagPrize, 5, prop::kFirstVipBag);
  keepProps(kFirstTicketPackPrize, 3, prop::kFirstTicketPack);
  keepProps(kSeaLotteryPrize, 1, prop::kSeaLottery);
  keepProps(kFirstDrillPrize, 4, prop::kFirstDrill);
  keepProps(kFirstSubmarinePrize, 3, prop::kFirstSubmarine);
  Requests::lobby().answer<UsePropRequest>(useProp);
  DialogWords::open("UsePropLayer", &UsePropLayer::SetPropType);
}
