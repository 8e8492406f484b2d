#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "server/VipLevels.h"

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
};

namespace notice {
inline Notice<> AddBossScore;  // the player has paid
}  // namespace notice

// The player's VIP level, 0 to 10, which follows from the money paid, and all that hangs on it: rewards,
// rights, multiples, and the kinds of cannon the player may show.
class VipLevelHelper {
 public:
  static constexpr int kHighestLevel = VipLevels::kHighest;
  static constexpr int kCannonKinds = 25;  // 0 plain, 1 to 5 VIP, 6 holiday, 7 to 24 bought or won

  static VipLevelHelper* share();
  static void registerRequests();

  int getVipLevel() const { return getVipLevel(m_iPayMoney); }
  static int getVipLevel(int money);
  int getNextVipLevel() const;
  // What is still to pay for the next level; 0 at the highest.
  int getNextMoney() const;
  // Where a level begins; 0 for a level there is none of.
  static int getMoneyByLevel(int level);
  int getPayMoney() const { return m_iPayMoney; }
  void setPayMoney(int money);

  bool getFirstOne() const { return m_bFirst; }
  void setFirstOne(bool bought);
  int getQuickPayMoneyScore() const { return m_iQuickPayMoneyScore; }
  void setQuickPayMoneyScore(int score);
  int getCloseTimesScore() const { return m_iCloseTimesScore; }
  void setCloseTimesScore(int score);

  // Null for a level there is none of.
  static const VipRewardInfo* getReward(int level);
  // With `take` the reward counts as claimed from now on, and only one that is due is given.
  const VipRewardInfo* receiveReward(int level, bool take);
  // 0 = not reached, 1 = to be claimed, 2 = claimed.
  int isReceive(int level) const;
  // Whether any reward waits.
  bool CheckVipReceive() const;

  bool CheckAutoFire() const;
  bool CheckVipHead() const;
  bool CheckAllNotice() const;
  int GetVipReceiveFirstMultiple() const;
  int GetVipMedalTaskMultiple() const;
  int GetVipSkillTimeMultiple(int skill) const;
  // Percent of a purchase that comes back.
  int GetVipPayBack() const;
  int GetVipDailySignMultiple() const;
  int GetVipTotalSignMultiple(int kind) const;
  // The best VIP cannon that goes with a level.
  static int GetCannonLevel(int level);

  // From level 9 on, the player starts each day with at least this much gold.
  int GetVipInitScore() const;
  bool CheckVipInitScore();
  void SaveVipInitScoreDay();
  // The player sits down: fills his gold up to it, once a day.
  void giveInitScore();

  bool GetIsHaveNewGun(int kind) const;
  void GetNewGun(int kind);
  // Whether the own seat may show that kind here and now.
  bool CheckChangeCannonVip(int kind) const;
  // The kind of cannon on a seat, 0 when it has none of its own.
  int GetCurrenCannonLevel(uint16_t chair) const;
  void SetCurrenCannonLevel(uint16_t chair, int kind);
  // The kind to enter a room with: a newly unlocked one is put on by itself, once.
  int GetInitCannonLevel();
  // For a simulated table-mate of that VIP level.
  static int GetRandCannon(int level);

  // The pot of the boss fish, in one of the rooms: who misses it fills the pot, and who catches it gets all.
  void feedBossPot(const FishSpace::FishBase& fish, int cannon);
  int takeBossPot(const FishSpace::FishBase& fish);
  int GetBossScore() const { return m_iBossScore; }
  void AddBossScore(int n);
  void EmptyBossScore();

  // The first purchase of each price tier is doubled, and once more whenever the shop raises the tier's mark.
  bool IsPayDoubleAgain(int tier, int mark) const;
  void SetPayDoubleMark(int tier, int mark);

  // Whether the room has shown its VIP pop-up.
  bool GetPopDialog() const { return m_bShowPop; }
  void SetPopDialog(bool shown) { m_bShowPop = shown; }

 private:
  static constexpr int kSeats = 4;
  static constexpr int kPriceTiers = 9;

  VipLevelHelper();
  std::vector<StateField> fields();

  int32_t m_iPayMoney = 0;
  bool m_bFirst = false;
  int32_t m_iQuickPayMoneyScore = 0;
  int32_t m_iCloseTimesScore = 0;
  std::array<std::string, 10> m_strReceiveDay;
  std::array<bool, kHighestLevel + 1> m_bReceive;  // true = the level's reward is still unclaimed
  std::array<bool, kCannonKinds> m_bShowVipGun;    // true = that kind has never been put on
  std::array<bool, kCannonKinds> m_bGetNewGun1{};  // entry k: kind k + 7 is owned
  int32_t m_iCannonLevel = 0;                      // of the own seat
  std::array<int, kSeats> otherCannons_{};         // of the table-mates, for this run only
  bool m_bFirstVipGet = true;  // the rewards of levels reached before there were any are to be marked
  std::string m_strVipIntiScoreDay;
  bool m_bShowPop = false;
  int32_t m_iBossScore = 0;
  std::array<int32_t, kPriceTiers> m_iPayDoubleMark{};
  StateFile file_;
};
