#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The answer to GameRequest::CollectPurse: the purse is collected.
struct MorrowPurseAnswer {
  static constexpr uint16_t kAnswer = 54;
  int32_t gold = 0;
};

// The next-day purse: what the player spends on shots today fills it, and tomorrow he can collect it if his
// VIP level is 1 or more.
class MorrowPurseHelper {
 public:
  static MorrowPurseHelper* share();
  static void registerFeature();

  // The player has spent gold on a shot.
  void AddTodayTotalScore(int spent);

  // Whether there is a purse to collect now.
  bool IsGetMorrowPurseScore();
  int GetMorrowPurseScore() const { return m_lMorrowPurseScore; }
  int GetTodayPurseScore() const { return m_lTodayPurseScore; }
  // 1 until the end of the day after the purse was begun; then 2, and the purse is lost.
  int IsMorrowPurseDate();
  // Begins a new purse, when the last one has been collected or is lost.
  void RestMorrowPurse();

 private:
  MorrowPurseHelper();
  // Lets the player collect what was gathered on an earlier day.
  void closeYesterday();

  int32_t m_lMorrowPurseScore = 0;  // can be collected
  int32_t m_lTodayTotalScore = 0;   // spent toward the next point
  int32_t m_lTodayPurseScore = 0;   // gathered since the last collection
  int32_t m_lCurrenTime = 0;        // when this purse was begun; 0 = never
  StateFile file_;
};
