#include "engine/base/Text.h"

#include <cstdarg>
#include <cstdio>

namespace engine {

std::string format(const char* form, ...) {
  va_list args;
  va_start(args, form);
  va_list again;
  va_copy(again, args);
  int length = std::vsnprintf(nullptr, 0, form, args);
  va_end(args);
  std::string text(length > 0 ? length : 0, '\0');
  std::vsnprintf(text.data(), text.size() + 1, form, again);
  va_end(again);
  return text;
}

std::u32string fromUtf8(const std::string& text) {
  constexpr char32_t kUnreadable = 0xFFFD;
  constexpr char32_t kLast = 0x10FFFF;
  constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};  // characters of 1, 2, 3 and 4 bytes
  std::u32string characters;
  for (size_t i = 0; i < text.size();) {
    auto first = static_cast<unsigned char>(text[i++]);
    int further = first < 0x80 ? 0 : first >= 0xC0 && first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
    char32_t character = further == 0 ? first : first & (0x3F >> further);
    bool readable = first < 0x80 || (first >= 0xC0 && first < 0xF8);
    for (int k = 0; readable && k < further; ++k) {
      readable = i < text.size() && (static_cast<unsigned char>(text[i]) & 0xC0) == 0x80;
      if (readable) character = character << 6 | (text[i++] & 0x3F);
    }
    bool surrogate = character >= 0xD800 && character < 0xE000;
    readable = readable && character >= kSmallest[further] && character <= kLast && !surrogate;
    characters += readable ? character : kUnreadable;
  }
  return characters;
}

std::string toUtf8(const std::u32string& characters) {
  std::string text;
  for (char32_t character : characters) {
    int further = character < 0x80 ? 0 : character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    constexpr unsigned char kStart[] = {0, 0xC0, 0xE0, 0xF0};
    text += static_cast<char>(kStart[further] | character >> (6 * further));
    while (further-- > 0) text += static_cast<char>(0x80 | (character >> (6 * further) & 0x3F));
  }
  return text;
}

}  // namespace engine
