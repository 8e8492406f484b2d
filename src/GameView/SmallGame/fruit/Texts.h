#pragma once

namespace Fruit {

// What only the fruit ring says.
enum Text : int {
  kLuckText = 1711,
  kDoubleOrNothingText = 1712,
  kDoubleText = 1715,
  kCollectText = 1716,
  kRightText = 1719,
};

}  // namespace Fruit
