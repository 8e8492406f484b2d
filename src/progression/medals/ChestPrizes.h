#pragma once

#include <cstdint>

#include "rewards/prizes/SeaPrizeInfo.h"

struct MedalChestRequest {
  static constexpr uint16_t kRequest = 35;
  int32_t chest = 0;
  int32_t doubled = 0;
};
static_assert(sizeof(MedalChestRequest) == 8);

struct MedalChestAnswer {
  static constexpr uint16_t kAnswer = 55;
  int32_t chest = 0;
  int32_t gold = 0;
  int32_t unused = 0;
};
static_assert(sizeof(MedalChestAnswer) == 12);

// The two prizes in each of the day's six medal chests; empty for a chest that doesn't exist.
SeaPrizes chestPrizes(int chest);
