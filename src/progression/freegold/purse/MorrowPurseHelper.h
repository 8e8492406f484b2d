#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The purse is collected. A room asks for it by GameRequest::CollectPurse.
struct MorrowPurseAnswer {
  static constexpr uint16_t kAnswer = 54;
  int32_t gold = 0;
};

// The next-day purse: what the player spends on shots today fills it, and tomorrow who is VIP 1 or more can
// collect it.
class MorrowPurseHelper {
 public:
  static MorrowPurseHelper* share();
  static void registerFeature();

  // The cost of a shot of the own seat.
  void AddTodayTotalScore(int spent);

  // Whether there is a purse to collect now.
  bool IsGetMorrowPurseScore();
  int GetMorrowPurseScore() const { return m_lMorrowPurseScore; }
  int GetTodayPurseScore() const { return m_lTodayPurseScore; }
  // 1 up to the day after the purse was begun, then 2: it is lost.
  int IsMorrowPurseDate();
  // The purse has been collected, or is lost: a new one is begun.
  void RestMorrowPurse();

 private:
  MorrowPurseHelper();
  // What was gathered on an earlier day can be collected.
  void closeYesterday();

  int32_t m_lMorrowPurseScore = 0;  // can be collected
  int32_t m_lTodayTotalScore = 0;   // spent, and not yet enough for a point
  int32_t m_lTodayPurseScore = 0;   // gathered since the last collection
  int32_t m_lCurrenTime = 0;        // when this purse was begun; 0 = never
  StateFile file_;
};
