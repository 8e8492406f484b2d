#pragma once

#include <cstdint>

#include "core/Notice.h"
#include "progression/vip/VipFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/SkillKind.h"
#include "server/player/VipLevels.h"

namespace FishSpace {
class FishBase;
}

// What reaching a VIP level gives, once.
struct VipRewardInfo {
  int32_t iLevel;
  int32_t iScore;
  int32_t iLottery;
  int32_t iSkillPackage;
  int32_t iSkill6;

  SeaPrizes prizes() const;
};

struct VipRewardRequest {
  static constexpr uint16_t kRequest = 19;
  int32_t level = 0;
};
struct VipRewardAnswer {
  static constexpr uint16_t kAnswer = 25;
  int32_t gold = 0;
};

namespace notice {
inline Notice<> AddBossScore;  // the boss's pot has grown
}  // namespace notice

// The player's VIP level, 0 to 10, which follows from the money paid, and all that hangs on it: rewards,
// rights and multiples.
class VipLevelHelper {
 public:
  static constexpr int kHighestLevel = VipLevels::kHighest;

  static VipLevelHelper* share();
  static void registerFeature();

  int getVipLevel() const { return getVipLevel(kept_.m_iPayMoney); }
  static int getVipLevel(int money);
  int getNextVipLevel() const;
  // What is still to pay for the next level; 0 at the highest.
  int getNextMoney() const;
  // Where a level begins; 0 for a level there is none of.
  static int getMoneyByLevel(int level);
  int getPayMoney() const { return kept_.m_iPayMoney; }
  void setPayMoney(int money);
  // Money was paid, in tenths of the gems bought with it: the VIP level and the odds of the exchange follow.
  static void countMoney(int money);

  // Null for a level there is none of.
  static const VipRewardInfo* getReward(int level);
  // With `take` the reward counts as claimed from now on, and only one that is due is given.
  const VipRewardInfo* receiveReward(int level, bool take);
  // 0 = not reached, 1 = to be claimed, 2 = claimed.
  int isReceive(int level) const;
  // Whether any reward waits.
  bool CheckVipReceive() const;

  bool CheckAutoFire() const;
  static int firstWithAutoFire();
  bool CheckVipHead() const;
  bool CheckAllNotice() const;
  int GetVipReceiveFirstMultiple() const;
  int GetVipMedalTaskMultiple() const;
  int GetVipSkillTimeMultiple(SkillKind skill) const;
  // Percent of a purchase that comes back.
  int GetVipPayBack() const;

  // From level 9 on, the player starts each day with at least this much gold.
  int GetVipInitScore() const;
  bool CheckVipInitScore();
  void SaveVipInitScoreDay();
  // The player sits down: fills his gold up to it, once a day.
  void giveInitScore();

  // The pot of the boss fish, in one of the rooms: who misses it fills the pot, and who catches it gets all.
  static bool hasBossPot(const FishSpace::FishBase& fish);
  void feedBossPot(const FishSpace::FishBase& fish, int cannon);
  int takeBossPot(const FishSpace::FishBase& fish);
  int GetBossScore() const { return kept_.m_iBossScore; }
  void AddBossScore(int n);
  void EmptyBossScore();

  // Whether the room has shown its VIP pop-up.
  bool GetPopDialog() const { return kept_.m_bShowPop; }
  void SetPopDialog(bool shown) { kept_.m_bShowPop = shown; }

  // --- Nothing in the game calls these (progression/unused/SpareSignIns.cpp) ---

  int GetVipDailySignMultiple() const;
  int GetVipTotalSignMultiple(int kind) const;

 private:
  VipLevelHelper();

  VipFile& kept_ = VipFile::share();
};
