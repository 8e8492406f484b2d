// The player opens a thing of his bag that holds others.

#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"

namespace {

// A prop that holds gold: `from` up to `from + range - 1`.
struct Purse {
  PropType prop;
  int from;
  int range;
};
constexpr Purse kPurses[] = {{4, 10000, 40001}, {5, 50000, 50001}, {6, 100000, 400001}, {7, 500000, 500001}};

// Props that hold the reward of VIP level 1 to 5.
constexpr PropType kFirstVipPack = 9;
constexpr PropType kLastVipPack = 13;

// Props that hold several of prop::kSeaLottery.
struct LotteryPack {
  PropType prop;
  int count;
};
constexpr LotteryPack kLotteryPacks[] = {{15, 5}, {16, 10}, {17, 20}};

void useProp(const PropType& prop) {
  PropUsedRecord used;
  used.prop = prop;
  SkillPropHelper* bag = SkillPropHelper::share();
  if (!bag->UseProp(used.prop)) return;

  if (used.prop == prop::kSkillPackage) {
    bag->AddProp(prop::kSkill4, 1);
    bag->AddProp(prop::kSkill1, 1);
    used.skillPackages = 1;
  }
  for (const Purse& purse : kPurses) {
    if (used.prop == purse.prop) used.gold = purse.from + engine::Random::below(purse.range);
  }
  if (used.prop >= kFirstVipPack && used.prop <= kLastVipPack) {
    if (const VipRewardInfo* reward =
            VipLevelHelper::share()->receiveReward(used.prop - kFirstVipPack + 1, false)) {
      used.gold = reward->iScore;
      used.skillPackages = reward->iSkillPackage;
      used.cannonBans = reward->iSkill6;
      bag->AddSkillPackge(reward->iSkillPackage);
      bag->AddSkill(SkillKind::kCannonBan, reward->iSkill6);
      RaffleHelper::share()->addLottery(reward->iLottery);
    }
  }
  for (const LotteryPack& pack : kLotteryPacks) {
    if (used.prop == pack.prop) used.lotteryProps = pack.count;
  }
  if (used.lotteryProps > 0) bag->AddProp(prop::kSeaLottery, used.lotteryProps);
  auto* server = FishSpace::FishesManageServer::share(true);
  if (used.gold != 0) server->UpdateServerScore(used.gold, true);
  server->sendLobbyData(LobbyAnswer::PropUsed, &used, sizeof used);
  notice::UpdateProp.post();
}

}  // namespace

void SkillPropHelper::registerFeature() {
  Requests::lobby().answer<PropType>(LobbyRequest::UseProp, useProp);
}
