#pragma once

namespace Fruit {

// Texts that only the fruit ring uses.
enum Text : int {
  kLuckText = 1711,
  kDoubleOrNothingText = 1712,
  kDoubleText = 1715,
  kCollectText = 1716,
  kRightText = 1719,
};

}  // namespace Fruit
