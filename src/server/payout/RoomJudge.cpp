#include "server/payout/RoomJudge.h"

#include <algorithm>

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/firecracker/ActivityBangerHelper.h"
#include "activities/fishoverlord/ActivityFishOverlordHelper.h"
#include "core/CGlobalUnits.h"
#include "core/NotificationCenter.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/oxtaps/ReturnPointHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/payout/CGameLogic.h"
#include "server/payout/FishControlHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "sidegames/yacht/YachtHelper.h"

namespace FishSpace {

namespace {

constexpr int kBigCatch = 50;     // the multiple from which a fish drops prizes
constexpr int kYachtCatch = 100;  // and yacht parts, at a cannon above kYachtCannon
constexpr int kYachtCannon = 50;
constexpr int kSeaLotteryFull = 80;
constexpr int kBossPotRoom = 4;
constexpr int kBoxBombUsage = 1991;  // + which one

bool isBoss(int kind) {
  return kind == FishTask::kBoss || kind == FishTask::kBigBoss;
}

void drop(const FishBase& fish, int32_t kind) {
  DropPrize prize{{fish.mainId, fish.subId}, kind};
  NotificationCenter::share()->postNotification("dropprize", &prize);
}

// The new-player event's day, counted from 0.
bool isNewPlayerDay(int day, int room) {
  return g_GlobalUnits.room == room && NewPlayerActiveHelper::share()->GetNewPlayerTaskTheDay() == day;
}

}  // namespace

RoomJudge::RoomJudge(FishesManageServer& server, const Impact& impact)
    : NetJudge(server, impact), own_(impact.chair == g_GlobalUnits.chair) {
  if (impact.boxBomb >= 0) bombPool_ = ServerConfig::share()->getMiniGameCfg().BoxBomb_Score[impact.boxBomb];
}

bool RoomJudge::canBeCaught(const FishBase& fish) const {
  // Prizes and the screen bomb are safe from a box bomb.
  bool isPrize = fish.kind >= FishTask::kFirstGem && fish.kind <= FishTask::kBag;
  return impact_.boxBomb < 0 || (fish.kind != FishTask::kScreenBomb && !isPrize);
}

bool RoomJudge::isCaught(const FishBase& fish, int value) {
  if (value <= 0) return impact_.submarine;
  int draw = RandInt(0, 9999);
  int chance = chanceOf(fish, value);
  if (impact_.doubled) chance /= 2;
  if (own_) chance *= g_GlobalUnits.costMultiplier;
  server_.setLastChance(chance);
  return draw < chance || impact_.submarine;
}

// How lucky the seat is now, about 1.
float RoomJudge::rate() const {
  if (own_) return FishControlHelper::share()->getRate(server_.getRealScore());
  const SystemConfig& config = ServerConfig::share()->getSysCfg();
  int room = std::clamp<int>(g_GlobalUnits.room, 1, 30);
  return config.AndroidRate[room - 1] +
         config.RandFishDeadRate * static_cast<float>(server_.drift(impact_.chair));
}

int RoomJudge::chanceOf(const FishBase& fish, int value) {
  float luck = rate();
  if (fish.kind == FishTask::kCardFish) {
    // The better its hand and the faster the player taps, the harder it is to get.
    const auto& hand = server_.cardHand();
    int type = CGameLogic().GetCardType(hand.data(), static_cast<uint8_t>(hand.size()));
    float taps = ReturnPointHelper::share()->GetOneClickNum();
    float extra = std::clamp(static_cast<float>((type * 3.0 + 6.0) * taps), 0.0f, 10000.0f);
    return chance(1, impact_.count, static_cast<int>(extra) + value);
  }
  if (FishesManageServer::isRScore(fish.kind)) {
    return chance(ExchangeHelper::share()->getRate(value / 10), impact_.count, value);
  }
  if (impact_.boxBomb >= 0) return boxBombChance(luck, value);
  return chance(luck, impact_.count, value);
}

// A box bomb takes what its pool can pay.
int RoomJudge::boxBombChance(float rate, int value) {
  int64_t multiple = ServerConfig::share()->getMiniGameCfg().BoxBomb_Mulity[impact_.boxBomb];
  int64_t left = bombPool_ - multiple * value;
  if (left < 1) return 0;
  double share = static_cast<double>(bombPool_ / std::max(impact_.count, 1) / value);
  bombPool_ = left;
  return static_cast<int>(std::min(rate * share * 10000.0, 10000.0));
}

void RoomJudge::missed(const FishBase& fish) {
  if (own_ && fish.kind == FishTask::kBoss && g_GlobalUnits.room == kBossPotRoom) {
    VipLevelHelper::share()->AddBossScore(static_cast<int>(impact_.cannon * 0.05));
  }
}

void RoomJudge::caught(const FishBase& fish) {
  if (!own_) return;
  if (fish.kind == FishTask::kBoss && g_GlobalUnits.room == kBossPotRoom) {
    bossPot_ = VipLevelHelper::share()->GetBossScore();
    VipLevelHelper::share()->EmptyBossScore();
  }
  countStageTask(fish);
  dropPrizes(fish);
  countTasks(fish);
}

// The rooms of the stage map have a task each: ordinary fish in most, special ones in the last two.
void RoomJudge::countStageTask(const FishBase& fish) {
  int room = g_GlobalUnits.room;
  bool ordinary = fish.kind == FishBase::kOrdinary;
  if (ordinary ? room < 11 || room > 28 : room != 29 && room != 30) return;
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  int counted = tasks->addFish(room, ordinary ? fish.fishType : fish.kind);
  const ThroughTaskInfo* task = tasks->getThroughTaskInfo(room);
  if (counted == 0 || !task) return;
  if (counted == 2) {
    int32_t prize = task->Reward;
    server_.sendLobbyData(LobbyAnswer::StageTaskDone, &prize, sizeof prize);
    server_.UpdateServerScore(prize, true);
  }
  tasks->sendTollInfo();
}

void RoomJudge::dropPrizes(const FishBase& fish) {
  int kind = fish.kind;
  bool big = fish.life >= kBigCatch;
  if (kind == FishBase::kOrdinary && big) {
    RaffleHelper::share()->addLottery(1);
    drop(fish, DropPrize::RaffleTicket);
  }
  if (big && (kind == FishBase::kOrdinary || isBoss(kind) || kind == FishTask::kCardFish))
    feedSeaLottery(fish);
  if (FishesManageServer::isRScore(kind)) {
    ExchangeHelper::share()->addRScore(fish.life / 10);
    drop(fish, DropPrize::RScore);
  }
  if (kind == FishTask::kChain || (kind >= FishTask::kBigThree && kind <= FishTask::kSameBomb)) {
    ActivityFishOverlordHelper::share()->AddHolidayFish(kind, 1);
  }
  if (kind == FishTask::kFirecracker) {
    ActivityBangerHelper::share()->AddBangerCount(0, 1);
    drop(fish, DropPrize::Firecracker);
  }
  if (kind == FishTask::kFootball) {
    ActivityWorldCupHelper::share()->AddFootBallCount(0, 1);
    drop(fish, DropPrize::Football);
  }
  if (fish.life >= kYachtCatch && impact_.cannon > kYachtCannon) {
    int part = YachtHelper::share()->GetRandDropYachtPropInfo();
    if (part >= 0) drop(fish, part);
  }
}

void RoomJudge::feedSeaLottery(const FishBase& fish) {
  SkillPropHelper* bag = SkillPropHelper::share();
  bag->AddLotterySeaScore(fish.life / 10);
  if (bag->GetLotterySeaScore() < kSeaLotteryFull) return;
  bag->AddLotterySeaScore(-kSeaLotteryFull);
  bag->AddProp(prop::kSeaLottery, 1);
  result_.extraPrizes = 1;
  drop(fish, DropPrize::LotteryProp);
}

// What the new-player chain, the new-player event, the titles and the medals hear of a catch.
void RoomJudge::countTasks(const FishBase& fish) {
  struct Counts {
    int kind;
    int chainTask;  // 0 = none
    int medal;      // 0 = none
    int medalCount;
  };
  static constexpr Counts kCounts[] = {
      {FishTask::kBoss, 7, 0, 0},      {FishTask::kBigBoss, 7, 0, 0},    {FishTask::kChain, 5, 11, 1},
      {FishTask::kBigThree, 3, 12, 1}, {FishTask::kBigFour, 4, 13, 1},   {FishTask::kScreenBomb, 2, 15, 1},
      {FishTask::kSameBomb, 6, 14, 1}, {FishTask::kCardFish, 0, 23, 11},
  };
  MedalLevelHelper* medals = MedalLevelHelper::share();
  NewPlayerActiveHelper* newPlayer = NewPlayerActiveHelper::share();
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  for (const Counts& counts : kCounts) {
    if (counts.kind != fish.kind) continue;
    if (counts.chainTask != 0 && chain->getIsStartNewPlayTask()) chain->updateTaskInfo(counts.chainTask, 1);
    if (counts.medal != 0) medals->checkMedal(static_cast<uint8_t>(counts.medal), counts.medalCount);
  }
  if (isBoss(fish.kind)) {
    if (isNewPlayerDay(6, 3) || isNewPlayerDay(4, 2)) newPlayer->CheckNewPayerTask(15, 1);
    HonorHelper::share()->CheckFourSea(1);
  }
  if (fish.kind == FishTask::kCardFish) newPlayer->CheckNewPayerTask(8, 1);
  medals->checkMedal(1, fish.life);
  if (isNewPlayerDay(5, 3)) newPlayer->CheckNewPayerTask(3, 1);
}

void RoomJudge::settle() {
  if (impact_.boxBomb < 0 && result_.count == 0) return;
  if (impact_.boxBomb >= 0) {
    const MiniGameConfig& config = ServerConfig::share()->getMiniGameCfg();
    total_ = config.BoxBomb_BaseScore[impact_.boxBomb] + config.BoxBomb_Mulity[impact_.boxBomb] * total_;
  }
  total_ += bossPot_;
  if (own_) countWin();
  server_.DeadScore(impact_.chair, total_);
  sendResult();
  if (impact_.submarine) {
    NotificationCenter::share()->postNotification("UpdateSubmarine", reinterpret_cast<void*>(total_));
  }
}

void RoomJudge::countWin() {
  int win = static_cast<int>(std::min<int64_t>(total_, INT32_MAX));
  if (impact_.boxBomb >= 0) PanStatisticsHelper::share()->useFunction(kBoxBombUsage + impact_.boxBomb, win);
  MedalLevelHelper::share()->checkMedal(2, win);
  HonorHelper* honors = HonorHelper::share();
  honors->CheckRichMan(win);
  honors->CheckFireSurprise(win);
  honors->CheckCatchFish(result_.count);
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  if (chain->getIsStartNewPlayTask()) {
    chain->updateTaskInfo(11, win);
    chain->updateTaskInfo(1, result_.count);
  }
}

}  // namespace FishSpace
