#include "progression/vip/VipLevelHelper.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreStatus.h"
#include "server/player/VipLevels.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

// What a level gives: a reward once, and rights as long as the player has it.
struct VipLevel {
  VipRewardInfo reward;  // level, gold, raffle tickets, skill packs, cannon bans
  int relief;            // multiplies the gold of relief
  int medalTasks;        // multiplies the prize of a medal task
  int lockTime;          // multiplies how long a lock holds
  int payBack;           // percent of a purchase that comes back
  int morningGold;       // the player begins each day with at least this much gold
  bool autoFire;         // the player may use auto-fire, and choose a VIP head
  bool isNews;           // the room greets the player by name
};

// Elsewhere a level also opens bays (YachtHelper), cannons (SelectCannonLayer) and bags of the store
// (StoreHelper), doubles the month's rewards (SignIn) and tomorrow's purse (MorrowPurseHelper), lets the
// cannon begin with a higher fire speed (UIGameLayer), and adds feats of a match (MatchHelper), energy and
// places for fish on the dice board (GoldenFisheryHelper).
// clang-format off
constexpr std::array<VipLevel, VipLevelHelper::kHighestLevel + 1> kLevels = {{
    // reward                  relief medal lock back  morning   fire   news
    {{0, 0, 0, 0, 0},              1,   1,   1,   0,        0, false, false},
    {{1, 3000, 0, 0, 5},           1,   1,   1,   0,        0, false, false},
    {{2, 30000, 0, 0, 5},          1,   1,   1,   0,        0,  true, false},
    {{3, 100000, 0, 0, 7},         2,   1,   1,   0,        0,  true, false},
    {{4, 200000, 0, 0, 9},         3,   2,   2,   0,        0,  true, false},
    {{5, 300000, 0, 0, 11},        4,   2,   2,  10,        0,  true, false},
    {{6, 500000, 0, 0, 13},        5,   2,   2,  10,        0,  true, false},
    {{7, 1000000, 0, 0, 15},       6,   2,   2,  15,        0,  true, false},
    {{8, 1500000, 0, 0, 17},       8,   2,   2,  20,        0,  true, false},
    {{9, 2000000, 0, 0, 19},      10,   2,   2,  20,   500000,  true, false},
    {{10, 5000000, 0, 0, 20},     20,   2,   2,  20,  2000000,  true,  true},
}};
// clang-format on

const VipLevel& ownLevel() {
  return kLevels[VipLevelHelper::share()->getVipLevel()];
}

}  // namespace

VipLevelHelper* VipLevelHelper::share() {
  static auto* helper = new VipLevelHelper;
  return helper;
}

VipLevelHelper::VipLevelHelper() {
  if (!kept_.m_bFirstVipGet) return;
  // Levels that were reached before there were any rewards don't bring one.
  kept_.m_bFirstVipGet = false;
  for (int level = 1; level <= kHighestLevel; ++level) receiveReward(level, true);
  kept_.save();
}

int VipLevelHelper::getVipLevel(int money) {
  return VipLevels::levelOf(money);
}

int VipLevelHelper::getNextVipLevel() const {
  return std::min(getVipLevel() + 1, kHighestLevel);
}

int VipLevelHelper::getNextMoney() const {
  return getVipLevel() == kHighestLevel ? 0 : getMoneyByLevel(getVipLevel() + 1) - kept_.m_iPayMoney;
}

int VipLevelHelper::getMoneyByLevel(int level) {
  return VipLevels::moneyOf(level);
}

void VipLevelHelper::countMoney(int money) {
  auto* server = FishSpace::FishesManageServer::share(true);
  addTo(server->getMeScore()->iPayMoneyTotal, money);
  server->UpdateServerScore(0, true);  // signs the record, and updates the VIP level
  ExchangeHelper::share()->addPayMoney(money);
}

void VipLevelHelper::setPayMoney(int money) {
  kept_.m_iPayMoney = money;
  kept_.save();
}

const VipRewardInfo* VipLevelHelper::getReward(int level) {
  return level >= 0 && level <= kHighestLevel ? &kLevels[level].reward : nullptr;
}

const VipRewardInfo* VipLevelHelper::receiveReward(int level, bool take) {
  if (level < 1 || level > kHighestLevel) return nullptr;
  if (take) {
    if (isReceive(level) != 1) return nullptr;
    kept_.m_bReceive[level] = false;
    kept_.save();
  }
  return &kLevels[level].reward;
}

int VipLevelHelper::isReceive(int level) const {
  if (level < 1 || level > getVipLevel()) return 0;
  return kept_.m_bReceive[level] ? 1 : 2;
}

bool VipLevelHelper::CheckVipReceive() const {
  for (int level = 1; level <= getVipLevel(); ++level) {
    if (kept_.m_bReceive[level]) return true;
  }
  return false;
}

bool VipLevelHelper::CheckAutoFire() const {
  return ownLevel().autoFire;
}

int VipLevelHelper::firstWithAutoFire() {
  int level = 0;
  while (!kLevels[level].autoFire) ++level;
  return level;
}

bool VipLevelHelper::CheckVipHead() const {
  return ownLevel().autoFire;
}

bool VipLevelHelper::CheckAllNotice() const {
  return ownLevel().isNews;
}

int VipLevelHelper::GetVipReceiveFirstMultiple() const {
  return ownLevel().relief;
}

int VipLevelHelper::GetVipMedalTaskMultiple() const {
  return ownLevel().medalTasks;
}

int VipLevelHelper::GetVipSkillTimeMultiple(SkillKind skill) const {
  return skill == SkillKind::kLock ? ownLevel().lockTime : 1;
}

int VipLevelHelper::GetVipPayBack() const {
  return ownLevel().payBack;
}

int VipLevelHelper::GetVipInitScore() const {
  return ownLevel().morningGold;
}

bool VipLevelHelper::CheckVipInitScore() {
  // Without the date the gold would come again at every start.
  return GetVipInitScore() > 0 && Days::isOver(kept_.m_strVipIntiScoreDay, DateHelper::GetWebTime());
}

void VipLevelHelper::SaveVipInitScoreDay() {
  if (DateHelper::GetWebTime() == 0) return;
  kept_.m_strVipIntiScoreDay = DateHelper::GetDay();
  kept_.save();
}

void VipLevelHelper::giveInitScore() {
  auto* server = FishSpace::FishesManageServer::share(true);
  int64_t missing = GetVipInitScore() - server->getRealScore();
  if (!CheckVipInitScore() || missing <= 0) return;
  server->UpdateServerScore(missing, true);
  SaveVipInitScoreDay();
}

bool VipLevelHelper::hasBossPot(const FishSpace::FishBase& fish) {
  constexpr int kRoomWithPot = 4;
  return fish.kind == FishSpace::FishTask::kBoss && g_GlobalUnits.room == kRoomWithPot &&
         MatchHelper::share()->getRoom() == 0;
}

void VipLevelHelper::feedBossPot(const FishSpace::FishBase& fish, int cannon) {
  constexpr double kShare = 0.05;
  if (hasBossPot(fish)) AddBossScore(static_cast<int>(cannon * kShare));
}

int VipLevelHelper::takeBossPot(const FishSpace::FishBase& fish) {
  if (!hasBossPot(fish)) return 0;
  int pot = kept_.m_iBossScore;
  EmptyBossScore();
  return pot;
}

void VipLevelHelper::AddBossScore(int n) {
  addTo(kept_.m_iBossScore, n);
  kept_.save();
  notice::AddBossScore.post();
}

void VipLevelHelper::EmptyBossScore() {
  kept_.m_iBossScore = 0;
  kept_.save();
}
