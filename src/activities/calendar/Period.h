#pragma once

#include <cstdint>
#include <string>
#include <utility>

// The days on which an event is open, the first and the last included, as DateHelper::DayNumber() counts
// them. Without any it is an empty period.
struct Period {
  int64_t first = 0;
  int64_t last = -1;

  bool holds(int64_t day) const { return day >= first && day <= last; }
  explicit operator bool() const { return first <= last; }
  bool operator==(const Period&) const = default;

  // Seconds to the midnight that ends the last day; 0 for an empty period.
  int64_t secondsLeft(int64_t now) const;
  // "2026.5.1-2026.5.7"; nothing for an empty one.
  std::string text() const;
  // Reads such a text. Dates with the year 0 come every year: then it is the period that holds `today`, or
  // the one that begins in this year.
  static Period of(const std::string& text, int64_t today);
};

// The text of a period from a settings file. Every shot asks whether an event is open, and parsing the text
// would take longer than the shot, so it is parsed once a day.
class Dates {
 public:
  explicit Dates(std::string text = "") : text_(std::move(text)) {}
  Period on(int64_t today) const {
    if (today != readFor_) period_ = Period::of(text_, today);
    readFor_ = today;
    return period_;
  }

 private:
  std::string text_;
  mutable int64_t readFor_ = 0;
  mutable Period period_;
};
