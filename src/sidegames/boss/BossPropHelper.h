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
  int32_t worth = 0;     // its value in gold for the usage counters; 0 = not counted
};

namespace notice {
inline Notice<> UpdatePrestige;  // the player's prestige has changed
}  // namespace notice

// Prestige is what a beaten boss leaves besides gold, and it is spent in the boss shop, which sells six
// things, a limited number of each a day.
class BossPropHelper {
 public:
  static constexpr int kCells = 6;

  static BossPropHelper* share();
  static void registerFeature();

  int GetPrestige() const { return m_iPrestige; }
  // Both return false, without a change, when the prestige was tampered with while the game ran.
  bool AddPrestige(int n);
  bool ReducePrestige(int n);
  void SetPrestige(int n) { changePrestige(n); }

  // A cell that doesn't exist gives the first one.
  BossShopInfo GetBossShopInfo(int cell) const;
  bool isOwned(int cell) const;  // a cannon is bought once
  void ReduceDayBossProp(int cell, int n);
  // Returns 0 when the thing is bought, else the number of the text that says why not.
  int buy(int cell);
  // Whether the shop has something that the player can afford.
  bool IsShowShopRedPoint() const;
  // Whether this is the day's first visit. If so, the caller restocks the shop with InitPropCount().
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
