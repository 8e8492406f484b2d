#pragma once

#include <cstddef>
#include <string>

namespace engine {

// Where lines may break in the languages of the game. Thai and Khmer have no blanks between their words:
// their texts have a break sign there, U+200B, which isn't seen.
class LineBreaks {
 public:
  // Accents, vowels and the like that stand on, under or after another letter.
  static bool isMark(char32_t character);
  static bool isBlank(char32_t character);  // not seen at the end of a line
  // Whether a line may break before the character at that place.
  static bool mayBreak(const std::u32string& text, size_t place);
  // Where the line that begins at `start` ends when `fitting` characters fit: at the last place that allows
  // it, or between two letters of a word that is too long for any line.
  static size_t lineEnd(const std::u32string& text, size_t start, size_t fitting);
};

}  // namespace engine
