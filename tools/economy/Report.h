#pragma once

#include <vector>

#include "Life.h"

// Players of one kind, who play the same number of minutes a day.
struct Group {
  const Habits* habits;
  int minutes;
  std::vector<Diary> diaries;
};

// What has become of the players, next to the targets. A number that misses its target has a "!" behind it.
class Report {
 public:
  // Returns whether all targets hold.
  static bool print(const std::vector<Group>& groups);
};
