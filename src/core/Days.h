#pragma once

#include <concepts>
#include <cstdint>
#include <string>

#include "core/DateHelper.h"
#include "core/saved/StateFile.h"

// What comes once a day, and what runs for some days or seconds: sign-in, relief, bags, events, waiting
// times.
//
// A clock may have been wrong when a time was saved. A time that lies ahead becomes now, and what was taken
// stays taken: nothing is blocked until a far day, and nobody wins twice by putting the clock back. When that
// changes the time, the file is saved.
//
// `now` is the network time or the device's, whichever the feature goes by; 0 = not known yet, and then
// nothing is new and nothing has passed.
class Days {
 public:
  // Whether a later day than `last` has begun. `last` is today then, and what is counted by the day starts
  // anew:
  //   if (Days::hasBegun(day_, DateHelper::GetWebTime(), file_)) taken_ = 0;
  template <std::integral Time>
  static bool hasBegun(Time& last, int64_t now, StateFile& file) {
    if (now == 0) return false;
    int64_t days = DateHelper::DayNumber(now) - DateHelper::DayNumber(last);
    if (days != 0) set(last, now, file);
    return days > 0;
  }
  // The same for a day that is kept as a text, "2026-3-2".
  static bool hasBegun(std::string& last, int64_t now, StateFile& file);

  // How many midnights have passed since something began: 0 = it was today.
  template <std::integral Time>
  static int64_t since(Time& start, int64_t now, StateFile& file) {
    if (now == 0) return 0;
    if (start > now) set(start, now, file);
    return DateHelper::DayNumber(now) - DateHelper::DayNumber(start);
  }
  static int64_t since(std::string& start, int64_t now, StateFile& file);
  template <std::integral Time>
  static int64_t secondsSince(Time& start, int64_t now, StateFile& file) {
    if (now == 0) return 0;
    if (start > now) set(start, now, file);
    return now - start;
  }

 private:
  template <std::integral Time>
  static void set(Time& time, int64_t now, StateFile& file) {
    time = static_cast<Time>(now);
    file.save();
  }
};
