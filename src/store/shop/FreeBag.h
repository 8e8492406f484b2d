#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// The store's free bags, one by day and one by night: things for the yachts, and energy for the dice board.
struct FreeBagRequest {
  static constexpr uint16_t kRequest = 410;
  int32_t bag = 0;  // StoreHelper::kDayBag or kNightBag
};

// What was in the bag; empty when it can't be had now.
struct FreeBagAnswer {
  static constexpr uint16_t kAnswer = 410;
  SeaPrizes prizes;
};

namespace FreeBag {
void registerFeature();
}
