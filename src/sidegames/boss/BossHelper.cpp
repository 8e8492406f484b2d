#include "sidegames/boss/BossHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "core/saved/SavedFiles.h"
#include "core/saved/Signature.h"
#include "core/texts/FileString.h"
#include "engine/base/Random.h"
#include "sidegames/boss/BossPropHelper.h"

namespace {

constexpr int kKinds = 3;
constexpr int kFirstNameText = 2200;

struct Toll {
  int level;
  int life;
  int attacks;
  int prestige;
};
constexpr std::array<Toll, BossHelper::kTolls> kTollTable = {
    {{5, 2500, 14, 57},    {10, 4000, 18, 112},  {15, 5000, 22, 165},  {20, 6250, 26, 217},
     {25, 7500, 30, 267},  {30, 10000, 39, 316}, {35, 12500, 48, 364}, {40, 15000, 57, 411},
     {45, 17500, 66, 456}, {50, 20000, 74, 500}, {55, 22500, 81, 544}, {60, 25000, 88, 586},
     {65, 27500, 95, 627}, {70, 28750, 99, 667}, {75, 30000, 99, 706}, {80, 31250, 99, 745},
     {85, 32500, 99, 782}, {90, 33750, 99, 819}, {95, 35000, 99, 854}, {100, 75000, 99, 889}}};

}  // namespace

BossHelper* BossHelper::share() {
  static auto* helper = new BossHelper;
  return helper;
}

void BossHelper::registerFeature() {
  // `give boss 5`: the first four bosses are beaten.
  ScriptWords::give("boss", [](const ScriptValues& values) {
    BossHelper* bosses = share();
    BossPropHelper::share()->IsInitPropCount();  // else the day's first visit would revive them all
    bosses->initBossGameToll();
    for (int64_t i = 1; i < std::min<int64_t>(values.number(0), kTolls); ++i) {
      bosses->ReduceBossLife(bosses->GetSingleBossInfo(bosses->GetBossGameToll()).iMaxLife);
      bosses->AutoBossGameToll();
    }
  });
}

BossHelper::BossHelper() : file_(saved::kBossInfo, [this] { return state(); }) {
  for (int toll = 0; toll < kTolls; ++toll) {
    const Toll& each = kTollTable[toll];
    g_PersonBossInfo[toll] = {.iBossType = toll % kKinds,
                              .iLevel = each.level,
                              .iMaxLife = each.life,
                              .iMaxAttackCount = each.attacks,
                              .iPrize = each.prestige};
    restore(g_PersonBossInfo[toll]);
  }
  load();
  Sign_BossGame();
}

void BossHelper::load() {
  Json::Value saved = file_.load();
  const Json::Value& bosses = json::list(saved, "g_PersonBossInfo");
  for (Json::ArrayIndex toll = 0; toll < bosses.size() && toll < kTolls; ++toll) {
    PersonBossInfo& boss = g_PersonBossInfo[toll];
    boss.iCurrenLife =
        std::clamp(json::number32(bosses[toll], "iCurrenLife", boss.iMaxLife), 0, boss.iMaxLife);
    boss.iAttackCount = std::clamp(json::number32(bosses[toll], "iAttackCount", boss.iMaxAttackCount), 0,
                                   boss.iMaxAttackCount);
    if (boss.iAttackCount == 0 && boss.iCurrenLife > 0) restore(boss);
  }
  m_iBossGameToll = std::clamp(json::number32(saved, "m_iBossGameToll"), 0, kTolls - 1);
  m_iTollTotalScore = std::max(json::number32(saved, "m_iTollTotalScore"), 0);
}

Json::Value BossHelper::state() const {
  Json::Value state;
  for (const PersonBossInfo& boss : g_PersonBossInfo) {
    Json::Value entry;
    entry["iCurrenLife"] = boss.iCurrenLife;
    entry["iAttackCount"] = boss.iAttackCount;
    state["g_PersonBossInfo"].append(std::move(entry));
  }
  state["m_iBossGameToll"] = m_iBossGameToll;
  state["m_iTollTotalScore"] = m_iTollTotalScore;
  state["szSign_BossGame"] = szSign_BossGame;
  return state;
}

void BossHelper::Sign_BossGame() {
  szSign_BossGame = signatureOf(g_PersonBossInfo[m_iBossGameToll].iCurrenLife);
  file_.save();
}

bool BossHelper::AutoBossGameToll() {
  auto alive = std::find_if(g_PersonBossInfo.begin(), g_PersonBossInfo.end(),
                            [](const PersonBossInfo& boss) { return boss.iCurrenLife > 0; });
  if (alive == g_PersonBossInfo.end()) return false;
  m_iBossGameToll = static_cast<int32_t>(alive - g_PersonBossInfo.begin());
  Sign_BossGame();
  return true;
}

void BossHelper::initBossGameToll() {
  for (PersonBossInfo& boss : g_PersonBossInfo) restore(boss);
  m_iBossGameToll = 0;
  Sign_BossGame();
}

PersonBossInfo BossHelper::GetSingleBossInfo(int toll) const {
  return g_PersonBossInfo[toll >= 0 && toll < kTolls ? toll : 0];
}

std::string BossHelper::nameOf(int toll) {
  return FileString::getStringByID(kFirstNameText + toll);
}

bool BossHelper::ReduceBossLife(int n) {
  int32_t& life = g_PersonBossInfo[m_iBossGameToll].iCurrenLife;
  if (szSign_BossGame != signatureOf(life)) {
    notice::SIGNERROR.post();
    return false;
  }
  takeFrom(life, n);
  Sign_BossGame();
  return true;
}

void BossHelper::ReduceAttackCount() {
  takeFrom(g_PersonBossInfo[m_iBossGameToll].iAttackCount, 1);
  file_.save();
}

void BossHelper::restore(PersonBossInfo& boss) {
  boss.iCurrenLife = boss.iMaxLife;
  boss.iAttackCount = boss.iMaxAttackCount;
}

void BossHelper::restoreBoss() {
  restore(g_PersonBossInfo[m_iBossGameToll]);
  Sign_BossGame();
}

void BossHelper::SetTollTotalScore(int score) {
  m_iTollTotalScore = score;
  file_.save();
}

// The 3rd, 6th and 9th attack after the game's start hold a sure match of three signs, so that a new player
// sees what a match is. A match of six comes once in every 160 attacks, at random.
BossPlan BossHelper::dealPlan() {
  constexpr int kRound = 160;
  constexpr int kFirstAttacks = 10;
  int ofRound = attacks_ % kRound;
  if (ofRound == 0) luckyAttack_ = kFirstAttacks + engine::Random::below(kRound - kFirstAttacks);
  ++attacks_;
  if (ofRound == luckyAttack_) return BossPlan::deal(6);
  bool isGift = attacks_ == 3 || attacks_ == 6 || attacks_ == 9;
  return BossPlan::deal(isGift ? 3 : 0);
}
