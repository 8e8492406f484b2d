#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Geometry.h"

namespace engine {
class DigitLabel;
class Widget;
}  // namespace engine

// Makes the numbers that the game draws with pictures of digits: scores, multiples, cannon values,
// countdowns.
class NumberHelper {
 public:
  // The picture shows '0' to '9' side by side. Null when it is missing.
  static engine::DigitLabel* createNumberLabel(const std::string& text, const std::string& picture);
  static engine::DigitLabel* createNumberLabel(int64_t value, const std::string& picture);
  // The picture shows `glyphCount` characters from `firstChar` on.
  static engine::DigitLabel* createNumberLabel(const std::string& text, const std::string& picture,
                                               char firstChar, int glyphCount);
  // The number over a caught fish that says what it pays. It is smaller for fish with a small multiple.
  static engine::DigitLabel* createFishScore(const std::string& text, uint16_t multiple, bool doubled);
  // Shows gold that has just been won on a page: the number wobbles at that place of the page, and fades.
  static void showWon(engine::Widget* page, engine::Vec2 place, int64_t gold);
};
