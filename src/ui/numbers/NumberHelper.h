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
  // What a caught fish pays, shown over it; small fish show it smaller.
  static engine::DigitLabel* createFishScore(const std::string& text, uint16_t multiple, bool doubled);
  // The gold that a page has just brought wobbles over that place of it, and fades.
  static void showWon(engine::Widget* page, engine::Vec2 place, int64_t gold);
};
