#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// The timed bags: up to eight gifts of gold a day, each after its own time in the game.
class TimeBagHelper {
 public:
  static TimeBagHelper* share();

  // Of the next bag: the seconds to wait, and its gold. 0 after the last one.
  int GetCurrentGetTime();
  int GetCurrentBagScore();
  void SaveGetBagTimes();
  // 0 = the date is unknown, 1 = all bags of today are taken, 2 = there are more.
  int GetRewardStatu();
  // How many were taken today.
  int GetRemainTimes();

 private:
  static constexpr int kBagsADay = 8;

  TimeBagHelper();

  int32_t iCurrentTimes = 0;  // taken on the day of iTodayTime
  int32_t iTodayTime = 0;
  StateFile file_;
};
