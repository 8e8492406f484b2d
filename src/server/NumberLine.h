#pragma once

#include <cstdint>
#include <cstdlib>
#include <string>

// The number a text begins with: "12abc" is 12, "" is 0, and what is too large is the largest there is.
int32_t numberFrom(const char* text);

// Reads the numbers of a line of fish data, "(12,30,90.5,0)", one after the other. A field that is not there
// leaves the answer at `missing`; one without a number is 0.
class NumberLine {
 public:
  explicit NumberLine(const std::string& line) : next_(line.empty() ? nullptr : line.c_str() + 1) {}

  int32_t integer(int32_t missing = 0);
  double decimal(double missing = 0);
  // Goes on behind the next `separator`; without one the line has ended.
  void skipPast(char separator);

 private:
  const char* next_;  // null = no more fields
};
