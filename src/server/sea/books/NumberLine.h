#pragma once

#include <cstdint>
#include <string_view>

// Reads the numbers of a line of fish data, "(12,30,90.5,0)" or "{10-20}", one after the other. For a field
// that isn't there `missing` is returned; one without a number is 0.
class NumberLine {
 public:
  // Begins behind the line's bracket. The text must live as long as this.
  explicit NumberLine(std::string_view line, char separator = ',');

  int32_t integer(int32_t missing = 0);
  double decimal(double missing = 0);

 private:
  std::string_view takeField();

  std::string_view rest_;
  char separator_;
  bool ended_;
};
