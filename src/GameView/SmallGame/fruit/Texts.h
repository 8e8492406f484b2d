#pragma once

namespace Fruit {

// What the fruit ring says.
enum Text : int {
  kTooLittleGoldText = 69,
  kNoBetText = 569,
  kBetText = 1710,
  kLuckText,
  kDoubleOrNothingText,
  kClearText,
  kRepeatText,
  kDoubleText,
  kCollectText,
  kAutoText,
  kStopText,
  kRightText,
  kWrongText,
};

}  // namespace Fruit
