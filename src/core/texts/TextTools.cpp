#include "core/texts/TextTools.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace {

constexpr const char* kWhite = "\t\n\r ";

}  // namespace

std::string_view ltrim(std::string_view text) {
  return text.substr(std::min(text.find_first_not_of(kWhite), text.size()));
}

std::string_view rtrim(std::string_view text) {
  return text.substr(0, text.find_last_not_of(kWhite) + 1);
}

std::string_view trimmed(std::string_view text) {
  return ltrim(rtrim(text));
}

std::string NumberToChar(int64_t number) {
  return std::to_string(number);
}

std::string grouped(int64_t number) {
  std::string text = std::to_string(number);
  int first = number < 0 ? 1 : 0;
  for (int at = static_cast<int>(text.size()) - 3; at > first; at -= 3) text.insert(at, ",");
  return text;
}

bool CharToNumber(std::string_view text, int64_t& number) {
  text = ltrim(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  return std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc();
}

int64_t longNumberAt(std::string_view text) {
  text = ltrim(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  int64_t value = 0;
  auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (problem != std::errc::result_out_of_range) return value;
  return text.starts_with('-') ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max();
}

int32_t numberAt(std::string_view text) {
  constexpr int64_t kMin = std::numeric_limits<int32_t>::min();
  constexpr int64_t kMax = std::numeric_limits<int32_t>::max();
  return static_cast<int32_t>(std::clamp(longNumberAt(text), kMin, kMax));
}

std::vector<std::string_view> split(std::string_view text, char separator) {
  std::vector<std::string_view> fields;
  while (true) {
    size_t end = text.find(separator);
    fields.push_back(text.substr(0, end));
    if (end == std::string_view::npos) return fields;
    text.remove_prefix(end + 1);
  }
}

char hex2str(uint8_t digit) {
  return "0123456789ABCDEF"[digit & 15];
}

std::string CharToHex(std::string_view bytes) {
  std::string digits;
  for (char c : bytes) {
    uint8_t byte = static_cast<uint8_t>(c);
    digits += hex2str(byte >> 4);
    digits += hex2str(byte & 15);
  }
  return digits;
}

bool HexStringToCharArray(std::string_view digits, std::string& bytes) {
  bytes.clear();
  for (; digits.size() >= 2; digits.remove_prefix(2)) {
    uint8_t byte = 0;
    if (std::from_chars(digits.data(), digits.data() + 2, byte, 16).ptr != digits.data() + 2) return false;
    bytes += static_cast<char>(byte);
  }
  return digits.empty();
}

std::string percentEncoded(std::string_view text) {
  std::string result;
  for (char letter : text) {
    bool isPlain = (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
                   (letter >= '0' && letter <= '9') || letter == '-' || letter == '_' || letter == '.';
    result += isPlain ? std::string(1, letter) : '%' + CharToHex({&letter, 1});
  }
  return result;
}
