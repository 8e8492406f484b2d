#include "progression/vip/VipLevelHelper.h"

#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/CGlobalUnits.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/VipLevels.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/specialrooms/MatchHelper.h"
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

constexpr int kLastVipCannon = 5;
constexpr int kHolidayCannon = 6;
constexpr int kFirstGun = 7;  // the kinds from here on are bought or won
constexpr int kDoneHolidayTask = 2;

// Which cannon a simulated player shows, by the best VIP cannon of his level: a kind for each part of a
// hundred.
struct CannonChance {
  int kind;
  int upTo;
};
constexpr std::array<std::array<CannonChance, 7>, kLastVipCannon> kRandCannons = {{
    {{{0, 11}, {6, 21}, {1, 100}}},
    {{{0, 11}, {1, 21}, {6, 31}, {2, 100}}},
    {{{0, 11}, {1, 21}, {2, 31}, {6, 41}, {3, 100}}},
    {{{0, 6}, {1, 11}, {2, 21}, {3, 41}, {6, 51}, {4, 100}}},
    {{{0, 6}, {1, 11}, {2, 21}, {3, 36}, {4, 56}, {6, 66}, {5, 100}}},
}};

bool isGun(int kind) {
  return kind >= kFirstGun && kind < VipLevelHelper::kCannonKinds;
}

// A kind that has a look of its own.
int shown(int kind) {
  return kind >= 1 && kind <= VipLevelHelper::kCannonKinds ? kind : 0;
}

bool fillsBossPot(const FishSpace::FishBase& fish) {
  constexpr int kRoomWithPot = 4;
  return fish.kind == FishSpace::FishTask::kBoss && g_GlobalUnits.room == kRoomWithPot;
}

}  // namespace

VipLevelHelper* VipLevelHelper::share() {
  static auto* helper = new VipLevelHelper;
  return helper;
}

VipLevelHelper::VipLevelHelper() : file_("VipLevel.dat", fields()) {
  m_bReceive.fill(true);
  m_bShowVipGun.fill(true);
  file_.load();
  m_iPayMoney = std::max(m_iPayMoney, 0);
  if (!m_bFirstVipGet) return;
  // The levels that were reached before there were any rewards have none to come.
  m_bFirstVipGet = false;
  for (int level = 1; level <= kHighestLevel; ++level) receiveReward(level, true);
  file_.save();
}

std::vector<StateField> VipLevelHelper::fields() {
  std::vector<StateField> fields = {
      {"m_iPayMoney", &m_iPayMoney},
      {"m_bFirst", &m_bFirst},
      {"m_iQuickPayMoneyScore", &m_iQuickPayMoneyScore},
      {"m_iCloseTimesScore", &m_iCloseTimesScore},
      {"m_bReceive", m_bReceive},
      {"m_bShowVipGun", m_bShowVipGun},
      {"m_bGetNewGun1", m_bGetNewGun1},
      {"m_bGetNewGun", &m_bGetNewGun1[0]},  // the first gun has a place of its own as well
      {"m_iCannonLevel", &m_iCannonLevel},
      {"m_bFirstVipGet", &m_bFirstVipGet},
      {"m_strVipIntiScoreDay", &m_strVipIntiScoreDay},
      {"m_bShowPop", &m_bShowPop},
      {"m_iBossScore", &m_iBossScore},
      {"m_iPayDoubleMark", m_iPayDoubleMark},
  };
  for (size_t i = 0; i < m_strReceiveDay.size(); ++i) {
    fields.push_back({engine::format("m_strReceiveDay%zu", i), &m_strReceiveDay[i]});
  }
  return fields;
}

int VipLevelHelper::getVipLevel(int money) {
  return VipLevels::levelOf(money);
}

int VipLevelHelper::getNextVipLevel() const {
  return std::min(getVipLevel() + 1, kHighestLevel);
}

int VipLevelHelper::getNextMoney() const {
  return getVipLevel() == kHighestLevel ? 0 : getMoneyByLevel(getVipLevel() + 1) - m_iPayMoney;
}

int VipLevelHelper::getMoneyByLevel(int level) {
  return VipLevels::moneyOf(level);
}

void VipLevelHelper::setPayMoney(int money) {
  if (money == m_iPayMoney) return;
  m_iPayMoney = money;
  file_.save();
  IDFAHelper::share()->statisticAveragePay();
}

void VipLevelHelper::setFirstOne(bool bought) {
  m_bFirst = bought;
  file_.save();
}

void VipLevelHelper::setQuickPayMoneyScore(int score) {
  m_iQuickPayMoneyScore = score;
  file_.save();
}

void VipLevelHelper::setCloseTimesScore(int score) {
  m_iCloseTimesScore = score;
  file_.save();
}

const VipRewardInfo* VipLevelHelper::getReward(int level) {
  return level >= 0 && level <= kHighestLevel ? &g_vipRewardInfo[level] : nullptr;
}

const VipRewardInfo* VipLevelHelper::receiveReward(int level, bool take) {
  if (level < 1 || level > kHighestLevel) return nullptr;
  if (take) {
    if (isReceive(level) != 1) return nullptr;
    m_bReceive[level] = false;
    file_.save();
  }
  return &g_vipRewardInfo[level];
}

int VipLevelHelper::isReceive(int level) const {
  if (level < 1 || level > getVipLevel()) return 0;
  return m_bReceive[level] ? 1 : 2;
}

bool VipLevelHelper::CheckVipReceive() const {
  for (int level = 1; level <= getVipLevel(); ++level) {
    if (m_bReceive[level]) return true;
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

int VipLevelHelper::GetVipSkillTimeMultiple(int skill) const {
  return skill == 1 && getVipLevel() >= 4 ? 2 : 1;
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

int VipLevelHelper::GetCannonLevel(int level) {
  return level >= 1 && level <= kHighestLevel ? (level + 1) / 2 : 0;
}

int VipLevelHelper::GetVipInitScore() const {
  int level = getVipLevel();
  return level >= 10 ? 2000000 : level == 9 ? 500000 : 0;
}

bool VipLevelHelper::CheckVipInitScore() {
  // Without the date the gold would come again at every start.
  return GetVipInitScore() > 0 && Days::isOver(m_strVipIntiScoreDay, DateHelper::GetWebTime(), file_);
}

void VipLevelHelper::SaveVipInitScoreDay() {
  if (DateHelper::GetWebTime() == 0) return;
  m_strVipIntiScoreDay = DateHelper::GetDay();
  file_.save();
}

void VipLevelHelper::giveInitScore() {
  auto* server = FishSpace::FishesManageServer::share(true);
  int64_t missing = GetVipInitScore() - server->getRealScore();
  if (!CheckVipInitScore() || missing <= 0) return;
  server->UpdateServerScore(missing, true);
  SaveVipInitScoreDay();
}

bool VipLevelHelper::GetIsHaveNewGun(int kind) const {
  if (kind == kHolidayCannon) {
    const HolidayActiveHelper* holiday = HolidayActiveHelper::share();
    return holiday->GetGunTaskStatus(0) == kDoneHolidayTask ||
           holiday->GetGunTaskStatus(1) == kDoneHolidayTask;
  }
  if (kind >= 0 && kind <= kLastVipCannon) return GetCannonLevel(getVipLevel()) >= kind;
  return isGun(kind) && m_bGetNewGun1[kind - kFirstGun];
}

void VipLevelHelper::GetNewGun(int kind) {
  if (!isGun(kind)) return;
  m_bGetNewGun1[kind - kFirstGun] = true;
  file_.save();
}

bool VipLevelHelper::CheckChangeCannonVip(int kind) const {
  if (MatchHelper::share()->getRoom() != 0) return true;
  return kind <= 0 || kind == kHolidayCannon || GetIsHaveNewGun(kind);
}

int VipLevelHelper::GetCurrenCannonLevel(uint16_t chair) const {
  if (chair == g_GlobalUnits.chair) return shown(m_iCannonLevel);
  return chair < kSeats ? shown(otherCannons_[chair]) : 0;
}

void VipLevelHelper::SetCurrenCannonLevel(uint16_t chair, int kind) {
  if (chair >= kSeats) return;
  if (chair != g_GlobalUnits.chair) {
    otherCannons_[chair] = kind;
    return;
  }
  if (kind >= 0 && kind < kCannonKinds) m_bShowVipGun[kind] = false;
  m_iCannonLevel = kind;
  file_.save();
}

int VipLevelHelper::GetInitCannonLevel() {
  int unlocked = 0;
  for (int kind = 0; kind < kCannonKinds; ++kind) {
    bool mayShow = kind <= GetCannonLevel(getVipLevel()) || (isGun(kind) && GetIsHaveNewGun(kind));
    if (!mayShow || !m_bShowVipGun[kind]) continue;
    m_bShowVipGun[kind] = false;
    unlocked = kind;
    file_.save();
  }
  if (unlocked > shown(m_iCannonLevel)) {
    m_iCannonLevel = unlocked;
    file_.save();
  }
  return shown(m_iCannonLevel);
}

int VipLevelHelper::GetRandCannon(int level) {
  int best = GetCannonLevel(level);
  if (best == 0) return 0;
  int drawn = engine::Random::below(100);
  const auto& chances = kRandCannons[best - 1];
  return std::find_if(chances.begin(), chances.end(),
                      [drawn](CannonChance chance) { return drawn < chance.upTo; })
      ->kind;
}

void VipLevelHelper::feedBossPot(const FishSpace::FishBase& fish, int cannon) {
  constexpr double kShare = 0.05;
  if (fillsBossPot(fish)) AddBossScore(static_cast<int>(cannon * kShare));
}

int VipLevelHelper::takeBossPot(const FishSpace::FishBase& fish) {
  if (!fillsBossPot(fish)) return 0;
  int pot = m_iBossScore;
  EmptyBossScore();
  return pot;
}

void VipLevelHelper::AddBossScore(int n) {
  addTo(m_iBossScore, n);
  file_.save();
  notice::AddBossScore.post();
}

void VipLevelHelper::EmptyBossScore() {
  m_iBossScore = 0;
  file_.save();
}

bool VipLevelHelper::IsPayDoubleAgain(int tier, int mark) const {
  return tier >= 0 && tier < kPriceTiers && m_iPayDoubleMark[tier] < mark;
}

void VipLevelHelper::SetPayDoubleMark(int tier, int mark) {
  if (tier < 0 || tier >= kPriceTiers) return;
  m_iPayDoubleMark[tier] = mark;
  file_.save();
}
