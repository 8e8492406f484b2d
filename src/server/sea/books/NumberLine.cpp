#include "server/sea/books/NumberLine.h"

#include <fast_float/fast_float.h>

#include <cmath>

#include "core/texts/TextTools.h"

NumberLine::NumberLine(std::string_view line, char separator)
    : rest_(line.substr(line.empty() ? 0 : 1)), separator_(separator), ended_(line.empty()) {}

std::string_view NumberLine::takeField() {
  size_t end = rest_.find(separator_);
  std::string_view field = rest_.substr(0, end);
  ended_ = end == std::string_view::npos;
  if (!ended_) rest_.remove_prefix(end + 1);
  return field;
}

int32_t NumberLine::integer(int32_t missing) {
  return ended_ ? missing : numberAt(takeField());
}

double NumberLine::decimal(double missing) {
  if (ended_) return missing;
  std::string_view field = trimmed(takeField());
  double number = 0;
  fast_float::from_chars(field.data(), field.data() + field.size(), number);
  return std::isfinite(number) ? number : 0;
}
