#pragma once

#include <concepts>
#include <cstdint>
#include <string>

#include "core/DateHelper.h"
#include "core/saved/StateFile.h"

// What comes once a day, and what runs for some days or seconds: sign-in, relief, bags, events, waiting
// times. Any day other than the last one counts as new, even an earlier one.
//
// `now` is DateHelper::now(), or GetWebTime() for what needs a network. 0 = not known yet, and then nothing
// is new and nothing has passed.
class Days {
 public:
  // Whether it is another day than `last`, so that the day's gifts can be had again.
  static bool isOver(int64_t last, int64_t now) { return now != 0 && !DateHelper::CheckSameDate(last, now); }
  // The same for a day that is kept as a text, "2026-3-2".
  static bool isOver(const std::string& last, int64_t now) {
    return isOver(int64_t{DateHelper::StrToTime(last)}, now);
  }

  // Whether a new day has begun since `last`, which then becomes today. For what is counted by the day:
  //   if (Days::hasBegun(day_, DateHelper::GetWebTime(), file_)) taken_ = 0;
  static bool hasBegun(auto& last, int64_t now, StateFile& file) {
    if (!isOver(last, now)) return false;
    set(last, now, file);
    return true;
  }

  // How many midnights have passed since something began: 0 = it was today. A start in the future, which a
  // wrong clock has left behind, becomes now, so that nobody waits until a far day.
  static int64_t since(std::integral auto& start, int64_t now, StateFile& file) {
    int64_t seconds = secondsSince(start, now, file);
    return DateHelper::DayNumber(start + seconds) - DateHelper::DayNumber(start);
  }
  static int64_t secondsSince(std::integral auto& start, int64_t now, StateFile& file) {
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
  static void set(std::string& day, int64_t now, StateFile& file) {
    day = DateHelper::FormatToDay(now);
    file.save();
  }
};
