#include "core/texts/GbkToUtf8.h"

#include <cstdint>

#include "core/texts/Gb2312.h"

namespace {

constexpr int kRows = 87;
constexpr int kColumns = 94;
constexpr char16_t kReplacement = 0xFFFD;
static_assert(std::size(kGb2312Characters) == kRows * kColumns + 1);

// 0 for what the encoding leaves unassigned.
char16_t characterOf(uint8_t lead, uint8_t trail) {
  int row = (lead & 0x7F) - 0x21;
  int column = (trail & 0x7F) - 0x21;
  if (row >= kRows || column < 0 || column >= kColumns) return kReplacement;
  char16_t character = kGb2312Characters[row * kColumns + column];
  return character == u' ' ? 0 : character;
}

void append(std::string& text, char16_t character) {
  if (character < 0x80) {
    text += static_cast<char>(character);
  } else if (character < 0x800) {
    text += static_cast<char>(0xC0 | character >> 6);
    text += static_cast<char>(0x80 | (character & 0x3F));
  } else {
    text += static_cast<char>(0xE0 | character >> 12);
    text += static_cast<char>(0x80 | (character >> 6 & 0x3F));
    text += static_cast<char>(0x80 | (character & 0x3F));
  }
}

// How many bytes follow a first byte; -1 when no character begins with it.
int bytesAfter(uint8_t first) {
  if (first < 0x80) return 0;
  if (first < 0xC0) return -1;
  if (first < 0xE0) return 1;
  if (first < 0xF0) return 2;
  if (first < 0xF8) return 3;
  return first == 0xFC || first == 0xFD ? 5 : 4;
}

}  // namespace

std::string GbkToUtf8::ConvertGBKToUtf8(std::string_view text) {
  return IsTextUTF8(text) ? std::string(text) : ConvertKnownGBK(text);
}

std::string GbkToUtf8::ConvertKnownGBK(std::string_view text) {
  std::string result;
  for (size_t i = 0; i < text.size(); ++i) {
    char16_t character = static_cast<uint8_t>(text[i]);
    if (character >= 0xA1) {
      if (++i == text.size()) break;
      character = characterOf(static_cast<uint8_t>(character), static_cast<uint8_t>(text[i]));
    }
    if (character == 0) break;
    append(result, character);
  }
  return result;
}

bool GbkToUtf8::IsTextUTF8(std::string_view text) {
  bool plain = true;
  int due = 0;
  for (char c : text) {
    uint8_t byte = static_cast<uint8_t>(c);
    plain = plain && byte < 0x80;
    if (due > 0) {
      if ((byte & 0xC0) != 0x80) return false;
      --due;
    } else {
      due = bytesAfter(byte);
      if (due < 0) return false;
    }
  }
  return due == 0 && !plain;
}
