#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"

// One thing in the boss shop.
struct BossShopInfo {
  int32_t propType = 0;  // a SeaPrizeType
  int32_t number = 0;    // how many one purchase gives
  int32_t left = 0;      // in stock today
  int32_t perDay = 0;
  int32_t prestige = 0;  // its price
  int32_t worth = 0;     // gold, as the usage counters have it; 0 = it isn't counted
};

namespace notice {
inline Notice<> UpdatePrestige;  // the player has more of it, or less
}  // namespace notice

// Prestige is what a beaten boss leaves besides gold, and the boss shop is where it is spent: six things, of
// each only so many a day.
class BossPropHelper {
 public:
  static constexpr int kCells = 6;

  static BossPropHelper* share();
  static void registerFeature();

  int GetPrestige() const { return m_iPrestige; }
  // False, and no change, when the prestige was changed from outside.
  bool AddPrestige(int n);
  bool ReducePrestige(int n);
  void SetPrestige(int n) { changePrestige(n); }

  // A cell that doesn't exist shows the first one.
  BossShopInfo GetBossShopInfo(int cell) const;
  bool isOwned(int cell) const;  // a cannon is bought once
  void ReduceDayBossProp(int cell, int n);
  // Answers the number of the text that says why not; 0 = it is the player's.
  int buy(int cell);
  // Something is there that the player can pay.
  bool IsShowShopRedPoint() const;
  // Whether this is the first visit of a day. Then the shop is filled up, but for the cannon.
  bool IsInitPropCount();
  void InitPropCount();

 private:
  BossPropHelper();
  std::vector<StateField> fields();
  bool changePrestige(int64_t prestige);
  void Sign_BossProp();

  int32_t m_iPrestige = 0;
  int32_t m_iInitPropTime = 0;  // when the shop was last filled up
  std::array<int32_t, kCells> left_{};
  std::string szSign_BossProp;
  StateFile file_;
};
