#pragma once

#include <cstdint>

// Five features number the prizes, each in its own way, and so do their files in resources/lumaroke/.
// PrizeNumbers.cpp has the numbers side by side.
enum class PrizeNumbers {
  kStore,     // StoreInfo.ini; the bag's own numbers, except for gold, yacht parts and rods
  kExchange,  // PayAwardConfig.ini, ActivityReward.ini
  kSignIn,    // ScoreConfig.ini
  kBoard,     // GoldenFisheryConfig.ini, toll.ini
  kDrill,     // DrillConfig.ini
};

// The SeaPrizeType that has this number in that feature; -1 = none.
int32_t prizeOf(PrizeNumbers numbers, int number);
