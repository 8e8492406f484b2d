#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

struct TimedBagRequest {
  static constexpr uint16_t kRequest = 32;
  int32_t film = 0;  // 1 = the player has watched an advert, and gets twice the gold
};
struct TimedBagAnswer {
  static constexpr uint16_t kAnswer = 43;
  int32_t gold = 0;
};

// The timed bags: up to eight gifts of gold a day, each after its own time in the game.
class TimeBagHelper {
 public:
  static TimeBagHelper* share();
  static void registerFeature();

  // The next bag's full waiting time in seconds, and its gold; both are 0 after the last one.
  int GetCurrentGetTime();
  int GetCurrentBagScore();
  SeaPrizes prizes() { return {{kGoldHeapPrize, GetCurrentBagScore()}}; }
  void SaveGetBagTimes();
  // The player has waited another second for the next bag. The time is kept when he leaves the room or the
  // game.
  void waitOn();
  int secondsLeft();
  // 0 = the date is unknown, 1 = all bags of today are taken, 2 = there are more.
  int GetRewardStatu();
  // How many bags were taken today.
  int GetRemainTimes();

 private:
  static constexpr int kBagsADay = 8;

  TimeBagHelper();

  int32_t iCurrentTimes = 0;  // bags taken on the day of iTodayTime
  int32_t iTodayTime = 0;
  int32_t iWaited = 0;     // s
  int32_t iWaitedFor = 0;  // which of the day's bags iWaited counts for
  StateFile file_;
};
