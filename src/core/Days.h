#pragma once

#include <concepts>
#include <cstdint>
#include <string>

#include "core/DateHelper.h"
#include "core/saved/StateFile.h"

// What comes once a day, and what runs for some days or seconds: sign-in, relief, bags, events, waiting
// times.
//
// `now` is DateHelper::now(), or GetWebTime() for what needs a network. 0 = not known yet, and then nothing
// is new and nothing has passed. A time that lies ahead, since a clock was wrong, becomes now: nothing is
// blocked until a far day, and the next day is new. When that changes the time, the file is saved.
class Days {
 public:
  // Whether a new day has come since `last`, so that the day's gifts can be had again.
  template <std::integral Time>
  static bool isOver(Time& last, int64_t now, StateFile& file) {
    return since(last, now, file) > 0;
  }
  // The same for a day that is kept as a text, "2026-3-2".
  static bool isOver(std::string& last, int64_t now, StateFile& file);

  // The same, and `last` is today from now on: what is counted by the day starts anew.
  //   if (Days::hasBegun(day_, DateHelper::GetWebTime(), file_)) taken_ = 0;
  template <std::integral Time>
  static bool hasBegun(Time& last, int64_t now, StateFile& file) {
    bool begun = isOver(last, now, file);
    if (begun) set(last, now, file);
    return begun;
  }
  static bool hasBegun(std::string& last, int64_t now, StateFile& file);

  // How many midnights have passed since something began: 0 = it was today.
  template <std::integral Time>
  static int64_t since(Time& start, int64_t now, StateFile& file) {
    if (now == 0) return 0;
    if (start > now) set(start, now, file);
    return DateHelper::DayNumber(now) - DateHelper::DayNumber(start);
  }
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
