#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// What the places of a day bring, in all events that rank their players. Each prize is for all places down to
// `lastPlace`.
struct DayPrize {
  int lastPlace;
  SeaPrizeInfo prize;
};
inline constexpr DayPrize kDayPrizes[] = {{1, {kFirstDrillPrize + 3, 1}},
                                          {2, {kLastGoldPrize, 500'000}},
                                          {3, {kSkillPackPrize, 50}},
                                          {100, {kFirstDrillPrize + 2, 1}},
                                          {1000, {kGoldPrize + 2, 200'000}}};

// A count of 0 for a place that brings nothing.
constexpr SeaPrizeInfo dayPrize(int place) {
  for (const DayPrize& row : kDayPrizes) {
    if (place >= 1 && place <= row.lastPlace) return row.prize;
  }
  return {};
}
