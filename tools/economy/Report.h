#pragma once

#include <vector>

#include "Life.h"

// Players of one kind, who play as many minutes a day.
struct Group {
  const Habits* habits;
  int minutes;
  std::vector<Diary> diaries;
};

// What has become of the players, beside what the game wants for them. A number that misses its target has a
// "!" behind it.
class Report {
 public:
  // Answers whether all targets hold.
  static bool print(const std::vector<Group>& groups);
};
