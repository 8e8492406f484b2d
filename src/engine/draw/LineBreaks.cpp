#include "engine/draw/LineBreaks.h"

#include <algorithm>

namespace engine {
namespace {

constexpr char32_t kBreakSign = 0x200B;
constexpr char32_t kKhmerUnder = 0x17D2;  // puts the next letter under this one

bool isOneOf(std::u32string_view signs, char32_t character) {
  return signs.find(character) != std::u32string_view::npos;
}

bool isBetween(char32_t character, char32_t first, char32_t last) {
  return character >= first && character <= last;
}

// Chinese, Japanese and Korean texts may break between any two characters.
bool isIdeograph(char32_t character) {
  return character >= 0x2E80;
}

// Punctuation that stays with the character before it (closes) or after it (opens).
bool closes(char32_t character) {
  return isOneOf(U"、。，．：；！？）》」』】〉”’…%,.:;!?)]}ๆฯ។៕៖ៗ", character);
}
bool opens(char32_t character) {
  return isOneOf(U"（《「『【〈“‘([{", character);
}

// Whether the character at that place is written as one letter with the one before it.
bool isInsideLetter(const std::u32string& text, size_t place) {
  constexpr std::u32string_view kThaiBefore = U"เแโใไ";  // vowels that are written before their consonant
  constexpr std::u32string_view kThaiBehind = U"ะาๅ";
  return LineBreaks::isMark(text[place]) || text[place - 1] == kKhmerUnder ||
         isOneOf(kThaiBefore, text[place - 1]) || isOneOf(kThaiBehind, text[place]);
}

}  // namespace

bool LineBreaks::isMark(char32_t character) {
  return isBetween(character, 0x300, 0x36F) || character == 0xE31 || isBetween(character, 0xE33, 0xE3A) ||
         isBetween(character, 0xE47, 0xE4E) || isBetween(character, 0x17B4, 0x17D3) || character == 0x17DD;
}

bool LineBreaks::isBlank(char32_t character) {
  return character == U' ' || character == kBreakSign;
}

bool LineBreaks::mayBreak(const std::u32string& text, size_t place) {
  char32_t before = text[place - 1];
  char32_t after = text[place];
  if (closes(after) || isBlank(after)) return false;
  if (isBlank(before)) return true;
  return (isIdeograph(before) || isIdeograph(after)) && !opens(before);
}

size_t LineBreaks::lineEnd(const std::u32string& text, size_t start, size_t fitting) {
  size_t end = start + fitting;
  if (end >= text.size()) return text.size();
  if (isBlank(text[end])) return end;
  for (size_t place = end; place > start; --place) {
    if (mayBreak(text, place)) return place;
  }
  size_t place = std::max(end, start + 1);
  while (place > start + 1 && isInsideLetter(text, place)) --place;
  while (place < text.size() && isInsideLetter(text, place)) ++place;
  return place;
}

}  // namespace engine
