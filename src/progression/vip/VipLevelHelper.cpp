#include "progression/vip/VipLevelHelper.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/player/VipLevels.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "store/IDFAHelper.h"

namespace {

constexpr std::array<VipRewardInfo, VipLevelHelper::kHighestLevel + 1> g_vipRewardInfo = {{
    {0, 0, 0, 0, 0},
    {1, 3000, 0, 0, 5},
    {2, 30000, 0, 0, 5},
    {3, 100000, 0, 0, 7},
    {4, 200000, 0, 0, 9},
    {5, 300000, 0, 0, 11},
    {6, 500000, 0, 0, 13},
    {7, 1000000, 0, 0, 15},
    {8, 1500000, 0, 0, 17},
    {9, 2000000, 0, 0, 19},
    {10, 5000000, 0, 0, 20},
}};

bool fillsBossPot(const FishSpace::FishBase& fish) {
  constexpr int kRoomWithPot = 4;
  return fish.kind == FishSpace::FishTask::kBoss && g_GlobalUnits.room == kRoomWithPot;
}

}  // namespace

VipLevelHelper* VipLevelHelper::share() {
  static auto* helper = new VipLevelHelper;
  return helper;
}

VipLevelHelper::VipLevelHelper() {
  if (!kept_.m_bFirstVipGet) return;
  // The levels that were reached before there were any rewards have none to come.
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

void VipLevelHelper::setPayMoney(int money) {
  if (money == kept_.m_iPayMoney) return;
  kept_.m_iPayMoney = money;
  kept_.save();
  IDFAHelper::share()->statisticAveragePay();
}

const VipRewardInfo* VipLevelHelper::getReward(int level) {
  return level >= 0 && level <= kHighestLevel ? &g_vipRewardInfo[level] : nullptr;
}

const VipRewardInfo* VipLevelHelper::receiveReward(int level, bool take) {
  if (level < 1 || level > kHighestLevel) return nullptr;
  if (take) {
    if (isReceive(level) != 1) return nullptr;
    kept_.m_bReceive[level] = false;
    kept_.save();
  }
  return &g_vipRewardInfo[level];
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
  return getVipLevel() >= 2;
}

bool VipLevelHelper::CheckVipHead() const {
  return getVipLevel() >= 2;
}

bool VipLevelHelper::CheckAllNotice() const {
  return getVipLevel() >= kHighestLevel;
}

int VipLevelHelper::GetVipReceiveFirstMultiple() const {
  constexpr std::array<int, kHighestLevel + 1> kMultiples = {1, 1, 1, 2, 3, 4, 5, 6, 8, 10, 20};
  return kMultiples[getVipLevel()];
}

int VipLevelHelper::GetVipMedalTaskMultiple() const {
  return getVipLevel() >= 4 ? 2 : 1;
}

int VipLevelHelper::GetVipSkillTimeMultiple(SkillKind skill) const {
  return skill == SkillKind::kLock && getVipLevel() >= 4 ? 2 : 1;
}

int VipLevelHelper::GetVipPayBack() const {
  int level = getVipLevel();
  return level >= 8 ? 20 : level == 7 ? 15 : level >= 5 ? 10 : 0;
}

int VipLevelHelper::GetVipDailySignMultiple() const {
  return getVipLevel() >= 1 ? 2 : 1;
}

int VipLevelHelper::GetVipTotalSignMultiple(int kind) const {
  if (kind != 0 && kind != 1) return 1;
  return getVipLevel() >= ServerConfig::share()->GetScoreCfg().iDailyTotalVip[kind] ? 2 : 1;
}

int VipLevelHelper::GetVipInitScore() const {
  int level = getVipLevel();
  return level >= 10 ? 2000000 : level == 9 ? 500000 : 0;
}

bool VipLevelHelper::CheckVipInitScore() {
  // Without the date the gold would come again at every start.
  return GetVipInitScore() > 0 &&
         Days::isOver(kept_.m_strVipIntiScoreDay, DateHelper::GetWebTime(), kept_.file);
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

void VipLevelHelper::feedBossPot(const FishSpace::FishBase& fish, int cannon) {
  constexpr double kShare = 0.05;
  if (fillsBossPot(fish)) AddBossScore(static_cast<int>(cannon * kShare));
}

int VipLevelHelper::takeBossPot(const FishSpace::FishBase& fish) {
  if (!fillsBossPot(fish)) return 0;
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
