#pragma once

#include <vector>

// Two or more equal signs that lie side by side: they fire together.
struct BossGameShootInfo {
  int skill = 0;  // the sign: 0 ice, 1 thunder, 2 fire, and 3 to 5 their beams, which do more
  int count = 0;  // 2 to 8
  int place = 0;  // the first sign's place in the column, from below
};

// The signs of one attack. Eight of them stand in a column. The first run of equal ones from below is a
// match: it leaves, those above close up, and new ones fall in on top, until no two neighbours are equal.
struct BossPlan {
  static constexpr int kColumn = 8;
  static constexpr int kSkills = 6;

  std::vector<int> signs;                  // all, in the order in which they fall
  std::vector<BossGameShootInfo> matches;  // in the order in which they meet

  // With `run`, the first column holds exactly one match, of that many signs.
  static BossPlan deal(int run = 0);

  // What a match pays, in percent of the stake; 0 for an impossible one.
  static int GetRepayRatio(int skill, int count);
  // The life that the boss loses by the `ordinal`th match (from 1) of an attack.
  static int damage(int skill, int ordinal);
};
