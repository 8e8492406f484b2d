#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What the gold finger points at, in the order of the wheel.
enum class GoldFinger : int32_t {
  kDoubleGold = 1,
  kFireSkill = 2,
  kSkillPackages = 3,
  kRaffleTickets = 4,
  kGold = 5,
  kCannonBans = 6,
};

// The player is offered the wheel.
struct GoldFingerDue {
  static constexpr uint16_t kAnswer = 27;
};
// The player turns the wheel.
struct GoldFingerRequest {
  static constexpr uint16_t kRequest = 90;
};
struct GoldFingerAnswer {
  static constexpr uint16_t kAnswer = 90;
  int32_t result = 0;  // a GoldFinger
  int32_t unused = 0;
  int64_t gold = 0;  // for kDoubleGold: how much the player gets on top

  SeaPrizes prizes() const;
};
static_assert(sizeof(GoldFingerAnswer) == 16);

// Counts the player's hits toward the gold-finger wheel, and draws what it brings.
class GoldFingerHelper {
 public:
  static GoldFingerHelper* share();
  static void registerFeature();

  // Some classes of players are offered the wheel after a number of hits.
  void netClosed();
  void SetShootTimes();
  bool IsShowGoldFinger() const;
  // The first counts another draw today, the second starts counting hits anew.
  void SetShowTimes();
  void InitShootTimes();

  // The more gold somebody has, the less often it is doubled.
  GoldFinger GetGoldFingerReasult(int64_t gold) const;
  GoldFinger RandGoldFingerReasult() const;

 private:
  GoldFingerHelper();

  int32_t m_iShowTimes = 0;    // draws today
  int32_t m_iShootCounts = 0;  // hits since the last draw
  int32_t m_lCurrenTime = 0;   // the day that these counts belong to
  StateFile file_;
};
