#pragma once

#include <cstdint>

// Five features number in their own way what can be won, and so do their files in resources/lumaroke/.
// PrizeNumbers.cpp has the numbers side by side.
enum class PrizeNumbers {
  kStore,     // StoreInfo.ini; these are the bag's own, but for gold, yacht parts and rods
  kExchange,  // PayAwardConfig.ini, ActivityReward.ini
  kSignIn,    // ScoreConfig.ini
  kBoard,     // GoldenFisheryConfig.ini, toll.ini
  kDrill,     // DrillConfig.ini
};

// The prize, a SeaPrizeType, that has this number there; -1 = none.
int32_t prizeOf(PrizeNumbers numbers, int number);
