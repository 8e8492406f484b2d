#include "server/NumberLine.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <limits>

int32_t numberFrom(const char* text) {
  long long number = std::strtoll(text, nullptr, 10);
  return static_cast<int32_t>(std::clamp<long long>(number, std::numeric_limits<int32_t>::min(),
                                                    std::numeric_limits<int32_t>::max()));
}

int32_t NumberLine::integer(int32_t missing) {
  if (!next_) return missing;
  int32_t number = numberFrom(next_);
  skipPast(',');
  return number;
}

double NumberLine::decimal(double missing) {
  if (!next_) return missing;
  double number = std::strtod(next_, nullptr);
  skipPast(',');
  return std::isfinite(number) ? number : 0;
}

void NumberLine::skipPast(char separator) {
  const char* end = next_ ? std::strchr(next_, separator) : nullptr;
  next_ = end ? end + 1 : nullptr;
}
