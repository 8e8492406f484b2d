#pragma once

#include <vector>

// Two or more equal signs that lie side by side: they fire together.
struct BossGameShootInfo {
  int skill = 0;  // the sign: 0 ice, 1 thunder, 2 fire, and 3 to 5 their beams, which do more
  int count = 0;  // 2 to 8
  int place = 0;  // of the first of them in the column, from below
};

// The signs of one attack. Eight of them stand in a column. The first run of equal ones from below is a
// match: it leaves, those above close up, and new ones fall in on top, until no two neighbours are equal.
struct BossPlan {
  static constexpr int kColumn = 8;
  static constexpr int kSkills = 6;

  std::vector<int> signs;                  // all, in the order in which they fall
  std::vector<BossGameShootInfo> matches;  // in the order in which they meet

  // With `run` the first signs hold a match of so many, and no other.
  static BossPlan deal(int run = 0);

  // What a match pays, per cent of the stake; 0 for one that can't be.
  static int GetRepayRatio(int skill, int count);
  // What the boss loses by a match, which is the `ordinal`th (from 1) of its attack.
  static int damage(int skill, int ordinal);
};
