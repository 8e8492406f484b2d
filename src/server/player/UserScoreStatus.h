#pragma once

#include <cstdint>
#include <string>

// What a seat of the table owns: gold, experience and pearls, and the cannon it fires with.
struct UserScoreStatus {
  // Stored amounts are capped at this, so that no sum overflows.
  static constexpr int64_t kMost = 1'000'000'000'000'000;

  int64_t lScore = 0;  // gold
  int64_t lExperience = 0;
  int64_t lPearl = 0;
  uint16_t wMaxCannon = 0;  // the highest cannon value the seat has unlocked
  uint16_t wCannon = 0;
  int64_t lScoreSinceSave = 0;  // gold won and lost since the record was last written
  uint16_t wLastCannon = 0;     // the cannon before the last change
  int32_t iPayMoney = 0;        // the money paid, as the seat shows it
  std::string szSign;           // 32 hexadecimal digits over the first four values; the player's only
  int32_t iPayMoneyTotal = 0;   // the money paid, as purchases count it
  int32_t iPayMoneyMoved = 0;   // 1 once iPayMoneyTotal was filled from iPayMoney
};
