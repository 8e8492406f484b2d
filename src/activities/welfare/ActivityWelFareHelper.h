#pragma once

#include <cstdint>

// The welfare event: prizes for sign-ins, matches and medal levels.
//
// Not in the game yet: nothing of it is kept or given.
class ActivityWelFareHelper {
 public:
  static ActivityWelFareHelper* share();

  void AddMatchCount();
  void AddDailyCount();

  // The mark of medal level 1 to 7: 0 = not reached.
  int GetMedalStatus(int level) const;
  void SetMedalStatus(int level, uint8_t mark);
};
