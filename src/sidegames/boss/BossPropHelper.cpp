#include "sidegames/boss/BossPropHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "core/saved/SavedFiles.h"
#include "core/saved/Signature.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"

namespace {

constexpr int kCannonPrize = kFirstCannonPrize + 5;  // sold only once
constexpr int kShopCannon = 12;                      // the kind of cannon that it gives

constexpr std::array<BossShopInfo, BossPropHelper::kCells> kShop = {{
    {.propType = kGoldPrize, .number = 1000, .perDay = 30, .prestige = 100, .worth = 1000},
    {.propType = kCannonPrize, .number = 1, .perDay = 1, .prestige = 20000},
    {.propType = kRaffleTicketPrize, .number = 1, .perDay = 5, .prestige = 500},
    {.propType = kFirstBoxBombPrize + 2, .number = 1, .perDay = 1, .prestige = 27000, .worth = 300000},
    {.propType = kFirstDrillPrize + 2, .number = 1, .perDay = 1, .prestige = 18000, .worth = 300000},
    {.propType = kSkillPackPrize, .number = 1, .perDay = 10, .prestige = 1000},
}};

constexpr int kShopUse = 5023;  // in the usage counters

bool isCell(int cell) {
  return cell >= 0 && cell < BossPropHelper::kCells;
}

}  // namespace

BossPropHelper* BossPropHelper::share() {
  static auto* helper = new BossPropHelper;
  return helper;
}

void BossPropHelper::registerFeature() {
  Prizes::keep(kPrestigePrize, 1, [](int, int count) { share()->AddPrestige(count); });
  ScriptWords::give("prestige", [](const ScriptValues& values) {
    share()->AddPrestige(static_cast<int>(values.number(0)));
    notice::UpdatePrestige.post();
  });
}

BossPropHelper::BossPropHelper() : file_(saved::kBossProp, fields()) {
  for (int cell = 0; cell < kCells; ++cell) left_[cell] = kShop[cell].perDay;
  file_.load();
  for (int cell = 0; cell < kCells; ++cell) left_[cell] = std::clamp(left_[cell], 0, kShop[cell].perDay);
  m_iPrestige = std::max(m_iPrestige, 0);
  Sign_BossProp();
}

std::vector<StateField> BossPropHelper::fields() {
  std::vector<StateField> fields = {{"m_iPrestige", &m_iPrestige},
                                    {"m_iInitPropTime", &m_iInitPropTime},
                                    {"szSign_BossProp", &szSign_BossProp}};
  for (int cell = 0; cell < kCells; ++cell)
    fields.push_back({"g_BossShopInfo" + std::to_string(cell), &left_[cell]});
  return fields;
}

// --- Prestige ---

void BossPropHelper::Sign_BossProp() {
  szSign_BossProp = signatureOf(m_iPrestige);
  file_.save();
}

bool BossPropHelper::changePrestige(int64_t prestige) {
  if (szSign_BossProp != signatureOf(m_iPrestige)) {
    notice::SIGNERROR.post();
    return false;
  }
  m_iPrestige = static_cast<int32_t>(std::clamp<int64_t>(prestige, 0, INT32_MAX));
  Sign_BossProp();
  return true;
}

bool BossPropHelper::AddPrestige(int n) {
  return changePrestige(int64_t{m_iPrestige} + n);
}

bool BossPropHelper::ReducePrestige(int n) {
  return changePrestige(int64_t{m_iPrestige} - n);
}

// --- The shop ---

BossShopInfo BossPropHelper::GetBossShopInfo(int cell) const {
  if (!isCell(cell)) cell = 0;
  BossShopInfo info = kShop[cell];
  info.left = left_[cell];
  return info;
}

bool BossPropHelper::isOwned(int cell) const {
  return GetBossShopInfo(cell).propType == kCannonPrize &&
         CannonWardrobe::share()->GetIsHaveNewGun(kShopCannon);
}

void BossPropHelper::ReduceDayBossProp(int cell, int n) {
  if (!isCell(cell)) return;
  left_[cell] = std::max(left_[cell] - n, 0);
  file_.save();
}

int BossPropHelper::buy(int cell) {
  constexpr int kSoldOutText = 574;
  constexpr int kTooDearText = 575;
  constexpr int kOwnedText = 576;
  BossShopInfo goods = GetBossShopInfo(cell);
  if (isOwned(cell)) return kOwnedText;
  if (goods.left == 0) return kSoldOutText;
  if (goods.prestige > m_iPrestige) return kTooDearText;
  if (!ReducePrestige(goods.prestige)) return kTooDearText;
  ReduceDayBossProp(cell, 1);
  Prizes::give({{goods.propType, goods.number}});
  if (goods.worth > 0) PanStatisticsHelper::share()->useFunction(kShopUse, goods.worth);
  notice::UpdatePrestige.post();
  return 0;
}

bool BossPropHelper::IsShowShopRedPoint() const {
  for (int cell = 0; cell < kCells; ++cell) {
    if (left_[cell] > 0 && kShop[cell].prestige <= m_iPrestige && !isOwned(cell)) return true;
  }
  return false;
}

bool BossPropHelper::IsInitPropCount() {
  return Days::hasBegun(m_iInitPropTime, DateHelper::now(), file_);
}

void BossPropHelper::InitPropCount() {
  for (int cell = 0; cell < kCells; ++cell) {
    if (kShop[cell].propType != kCannonPrize) left_[cell] = kShop[cell].perDay;
  }
  file_.save();
}
