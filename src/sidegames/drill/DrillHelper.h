#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What lies in a cell of the ground, and what a run has brought so far.
struct DrillRewardInfo {
  int32_t type = 0;  // a DrillReward
  int32_t value = 0;
};

enum DrillReward : int32_t {
  kNoReward = 0,
  kGoldReward = 1,
  kFirstBoxReward = 2,  // 2 to 5 are boxes of powder, each better than the last
  kTicketReward = 6,
  kSkillPackReward = 7,
  kDoublingReward = 8,  // as much gold as the player has
  kDrillRewards = 8,
};

// A run begins: paid with a voucher, or else with gold.
struct DrillRequest {
  static constexpr uint16_t kRequest = 200;
  int32_t kind = 0;
};
struct DrillAnswer {
  static constexpr uint16_t kAnswer = 200;
  int32_t kind = 0;
  int32_t hitPoints = 0;  // how many cells the machine can dig
};
// A run is over, and the player takes what he has found.
struct DrillPrizeRequest {
  static constexpr uint16_t kRequest = 201;
};
struct DrillPrizeAnswer {
  static constexpr uint16_t kAnswer = 201;
  SeaPrizes prizes;
};

// The ground of the drill game: 32 x 16 cells with gold, tickets and boxes in them, laid out anew for each
// run. Each run has a budget. A find that is too dear for what is left of it changes places with another cell
// before the player sees it.
//
// Each find is saved at once, so the player gets what he has found even when the game ends in the middle of a
// run.
class DrillHelper {
 public:
  static constexpr int kKinds = 4;
  static constexpr int kColumns = 32;
  static constexpr int kRows = 16;

  static DrillHelper* share();
  static void registerFeature();

  static int getDrillPrice(int kind);
  static int getVouchers(int kind);
  // Whether the player has a voucher or the gold.
  static bool canStart(int kind);

  void setDrillType(int kind);  // begins a new run
  int getHp() const { return getHp(kind_); }
  static int getHp(int kind);

  // Digs a cell, and returns what it holds.
  DrillRewardInfo getReward(int x, int y);
  void addReward(const DrillRewardInfo& reward);
  // One entry for each type that was found, in the order of the types.
  const std::vector<DrillRewardInfo>& getAllReward() const { return found_; }
  // Gives the player what the run has found, and returns it for the prize pop-up.
  SeaPrizes takeAll();

  // How much of the run's budget a find uses up.
  static int getScoreByDrillRewardInfo(const DrillRewardInfo& reward);

 private:
  DrillHelper();
  void layOut();
  bool accepts(const DrillRewardInfo& reward) const;
  bool acceptsDoubling() const;
  void change(int x, int y);
  SeaPrizes prizes() const;
  Json::Value state() const;

  // How many cells of each type, 1 to 8, the ground has for each kind of drill.
  std::array<std::array<int32_t, kDrillRewards>, kKinds> g_iTypeReward{};
  std::array<std::array<DrillRewardInfo, kRows>, kColumns> field_;
  int kind_ = 0;
  int budget_ = 0;
  int spent_ = 0;
  std::vector<DrillRewardInfo> found_;
  StateFile file_;
};
