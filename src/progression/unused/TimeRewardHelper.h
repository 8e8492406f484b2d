#pragma once

#include <array>
#include <cstdint>

#include "core/saved/StateFile.h"

// Nothing in the game calls this. It is for rewards at fixed hours of the day, each to be taken between its
// hour and the next one's. Hours are written as on a clock without the colon: 1930.
class TimeRewardHelper {
 public:
  static constexpr int kSlots = 11;
  enum Status { kTooLate = 3, kReady = 1, kTaken = 2, kToCome = 4, kNoDate = 5 };

  static TimeRewardHelper* share();

  static int GetNowTimeH();  // 0 while the date is unknown
  static int GetNowTimeY();  // 20260302; -1 while it is unknown
  // The slot that the present hour belongs to; -1 = none.
  int GetRewardInfoIndex() const;
  int GetTimeRewardStatu(int slot) const;
  // Whether the slot was taken today. Before 3 o'clock, most slots still count for the day before.
  bool CheckSameDate(int slot) const;
  void GetReward(int slot);
  // Seconds until the slot's hour.
  int GetRemainTime(int slot) const;

 private:
  struct Slot {
    int32_t iRewardTime = 0;
    int32_t iGetTime = 19710101;
  };

  TimeRewardHelper();
  Json::Value state() const;

  std::array<Slot, kSlots> slots_;
  StateFile file_;
};
