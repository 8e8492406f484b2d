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

// The twenty bosses, who are fought one after the other and are all back on the next day. Whoever runs out of
// attacks finds the same boss sound again.
class BossHelper {
 public:
  static constexpr int kTolls = 20;

  static BossHelper* share();
  static void registerFeature();

  // The boss whose turn it is, 0 to 19.
  int GetBossGameToll() const { return m_iBossGameToll; }
  // Turns to the first one alive. False when the player has beaten them all.
  bool AutoBossGameToll();
  // The next day: all are back.
  void initBossGameToll();
  // The first one for a number there is none of.
  PersonBossInfo GetSingleBossInfo(int toll) const;
  static std::string nameOf(int toll);

  // The boss of the present turn. False, and no change, when his life was changed from outside.
  bool ReduceBossLife(int n);
  void ReduceAttackCount();
  // Life and attacks are full again.
  void restoreBoss();

  // The signs of the next attack. Now and then many equal ones lie together.
  BossPlan dealPlan();

  // Consolation for bosses that held out; the next one who falls pays it.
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
  std::string szSign_BossGame;  // of the present boss's life
  int attacks_ = 0;             // in this run of the game
  int luckyAttack_ = 0;
  StateFile file_;
};
