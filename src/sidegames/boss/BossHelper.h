#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "sidegames/boss/BossPlan.h"

// One of the twenty bosses, and how the fight against him stands.
struct PersonBossInfo {
  int32_t iBossType = 0;  // which of the three creatures he is, 0 to 2
  int32_t iLevel = 0;
  int32_t iCurrenLife = 0;
  int32_t iMaxLife = 0;
  int32_t iAttackCount = 0;  // attacks left
  int32_t iMaxAttackCount = 0;
  int32_t iPrize = 0;  // prestige for his death
};

// The twenty bosses, who are fought one after the other and are all back on the next day. A player who runs
// out of attacks has to fight the same boss again, at full life.
class BossHelper {
 public:
  static constexpr int kTolls = 20;

  static BossHelper* share();
  static void registerFeature();

  // The boss whose turn it is, 0 to 19.
  int GetBossGameToll() const { return m_iBossGameToll; }
  // Turns to the first boss alive. Returns false when the player has beaten them all.
  bool AutoBossGameToll();
  // Brings all bosses back, for a new day.
  void initBossGameToll();
  // An unknown number gives the first boss.
  PersonBossInfo GetSingleBossInfo(int toll) const;
  static std::string nameOf(int toll);

  // Takes life from the present boss. Returns false, without a change, when his life was tampered with while
  // the game ran.
  bool ReduceBossLife(int n);
  void ReduceAttackCount();
  // Gives the present boss his full life back, and the player all attacks.
  void restoreBoss();

  // The signs of the next attack. Some attacks are sure to hold a match.
  BossPlan dealPlan();

  // The gold that lost fights have added to the next beaten boss's prize.
  int GetTollTotalScore() const { return m_iTollTotalScore; }
  void SetTollTotalScore(int score);

 private:
  BossHelper();
  Json::Value state() const;
  void load();
  void restore(PersonBossInfo& boss);
  void Sign_BossGame();

  std::array<PersonBossInfo, kTolls> g_PersonBossInfo;
  int32_t m_iBossGameToll = 0;
  int32_t m_iTollTotalScore = 0;
  std::string szSign_BossGame;  // signature of the present boss's life, against tampering
  int attacks_ = 0;             // attacks since the game was started
  int luckyAttack_ = 0;
  StateFile file_;
};
