#pragma once

#include <concepts>
#include <cstdint>
#include <string>

#include "core/DateHelper.h"
#include "core/saved/StateFile.h"

// What comes once a day, and what runs for some days or seconds: sign-in, relief, bags, events, waiting
// times.
//
// A clock may be wrong, or be put wrong. A time that lies ahead becomes now, so that nothing is blocked until
// a far day. What was taken stays taken, also when a day that was played already comes a second time: nobody
// wins twice by putting the clock back. When that changes the time, the file is saved.
//
// `now` is the network time or the device's, whichever the feature goes by; 0 = not known yet, and then
// nothing is new and nothing has passed.
class Days {
 public:
  // The network time, and the device's only while that is unknown: for gifts that are there without a
  // network, too. The two may disagree; a day that the player has had by one of them brings him nothing by
  // the other.
  static int32_t now();

  // Whether a new day has come since `last`, so that the day's gifts can be had again.
  template <std::integral Time>
  static bool isOver(Time& last, int64_t now, StateFile& file) {
    return since(last, now, file) > 0 && !isRepeated(now, file);
  }
  // The same for a day that is kept as a text, "2026-3-2".
  static bool isOver(std::string& last, int64_t now, StateFile& file);

  // The same, and `last` is today from now on: what is counted by the day starts anew.
  //   if (Days::hasBegun(day_, DateHelper::GetWebTime(), file_)) taken_ = 0;
  template <std::integral Time>
  static bool hasBegun(Time& last, int64_t now, StateFile& file) {
    bool begun = isOver(last, now, file);
    if (now != 0 && !DateHelper::CheckSameDate(last, now)) set(last, now, file);
    return begun;
  }
  static bool hasBegun(std::string& last, int64_t now, StateFile& file);

  // How many midnights have passed since something began: 0 = it was today.
  template <std::integral Time>
  static int64_t since(Time& start, int64_t now, StateFile& file) {
    if (now == 0) return 0;
    if (start > now) setBack(start, now, file);
    return DateHelper::DayNumber(now) - DateHelper::DayNumber(start);
  }
  template <std::integral Time>
  static int64_t secondsSince(Time& start, int64_t now, StateFile& file) {
    if (now == 0) return 0;
    if (start > now) setBack(start, now, file);
    return now - start;
  }

 private:
  template <std::integral Time>
  static void set(Time& time, int64_t now, StateFile& file) {
    time = static_cast<Time>(now);
    file.save();
  }
  template <std::integral Time>
  static void setBack(Time& time, int64_t now, StateFile& file) {
    noteSetBack(time, file);
    set(time, now, file);
  }
  static void noteSetBack(int64_t from, const StateFile& file);
  // Whether the player has had this day before, and perhaps its gift from that file.
  static bool isRepeated(int64_t now, const StateFile& file);
};
