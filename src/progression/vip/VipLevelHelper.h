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
  // The money at which a level begins; 0 for a level that doesn't exist.
  static int getMoneyByLevel(int level);
  int getPayMoney() const { return kept_.m_iPayMoney; }
  void setPayMoney(int money);
  // Counts money that was paid, a tenth of the gems bought with it. It raises the VIP level, and the player's
  // luck with fish that pay points for the exchange.
  static void countMoney(int money);

  // Null for a level that doesn't exist.
  static const VipRewardInfo* getReward(int level);
  // With `take` the reward is marked as claimed, and null is returned unless it was due.
  const VipRewardInfo* receiveReward(int level, bool take);
  // 0 = not reached, 1 = to be claimed, 2 = claimed.
  int isReceive(int level) const;
  // Whether any reward can be claimed.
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
  // When the player sits down, fills his gold up to GetVipInitScore(), once a day.
  void giveInitScore();

  // The boss fish of one room has a pot: each hit that doesn't catch the fish fills it, and the catch pays it
  // all.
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
