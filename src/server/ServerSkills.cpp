// Skills and props in the game server.

#include "core/CGlobalUnits.h"
#include "core/NotificationCenter.h"
#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"

namespace FishSpace {

namespace {

enum Skill : int { kLock = 1, kFrenzy = 3, kFixScreen = 4, kCannonBan = 6 };

// The usage counter of a skill, 0 = none.
int usageOf(int skill) {
  switch (skill) {
    case kLock:
      return 1302;
    case kFrenzy:
      return 1307;
    case kFixScreen:
      return 1301;
    case kCannonBan:
      return 1303;
    default:
      return 0;
  }
}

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

}  // namespace

void FishesManageServer::OnSkill(const void* data, uint16_t size) {
  SkillRequest request;
  if (!takeRecord(data, size, request) || request.kind < 1 || request.kind > kSkills) return;
  int kind = request.kind;
  bool own = request.chair == g_GlobalUnits.chair;

  SkillRecord record;
  record.chair = request.chair;
  record.kind = request.kind;
  record.target = request.target;
  record.seconds = static_cast<uint16_t>(ServerConfig::share()->getSysCfg().skills[kind - 1].SkillTime *
                                         VipLevelHelper::share()->GetVipSkillTimeMultiple(kind));
  record.left = own ? SkillPropHelper::share()->GetSkillCount(kind) : 1;
  if (record.left >= 1) {
    record.started = 1;
    --record.left;
    skills_[kind] = true;
    if (kind == kFixScreen) freezeSea(record.seconds * 1000);
    SetTimerOnce(kSkillEnd + kind, record.seconds * 1000);
    if (own) SkillPropHelper::share()->UseSkill(kind);
  }
  sendData(GameAnswer::SkillStart, &record, sizeof record);
  // No timer would end it.
  if (record.started && record.seconds == 0) SendSkillTimeup(request.kind);
  if (own && usageOf(kind) != 0) PanStatisticsHelper::share()->useFunction(usageOf(kind), 0);
}

// Everything waits until the sea moves again, but for the skills themselves and the player's timed task.
void FishesManageServer::freezeSea(int ms) {
  fixScreen_ = true;
  AddTime(ms, 0);
  for (int kind = 1; kind <= kSkills; ++kind) AddTime(-ms, kSkillEnd + kind);
  for (int chair = 0; chair < kSeats; ++chair) AddTime(-ms, kDoubleShotEnd + chair);
  AddTime(-ms, kTimeTask);
}

void FishesManageServer::SendSkillTimeup(uint8_t kind) {
  if (kind == kCannonBan) return;  // the room counts it by itself
  skills_[kind] = false;
  if (kind == kFixScreen) fixScreen_ = false;
  sendData(GameAnswer::SkillEnd, &kind, sizeof kind);
}

void FishesManageServer::SendFixScreenTimeup() {
  fixScreen_ = false;
  sendData(GameAnswer::FixScreenEnd);
}

void FishesManageServer::UseProp(const void* data, uint16_t size) {
  PropUsedRecord used;
  if (!takeRecord(data, size, used.prop)) return;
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
      for (int i = 0; i < reward->iSkill6; ++i) bag->AddSkill(kCannonBan);
      RaffleHelper::share()->addLottery(reward->iLottery);
    }
  }
  for (const LotteryPack& pack : kLotteryPacks) {
    if (used.prop == pack.prop) used.lotteryProps = pack.count;
  }
  if (used.lotteryProps > 0) bag->AddProp(prop::kSeaLottery, used.lotteryProps);
  if (used.gold != 0) UpdateServerScore(used.gold, true);
  sendLobbyData(LobbyAnswer::PropUsed, &used, sizeof used);
  NotificationCenter::share()->postNotification("UpdateProp");
}

}  // namespace FishSpace
