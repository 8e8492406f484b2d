#pragma once

#include <cstdint>

// The running average of what the player pays a day.
//
// Not in the game yet: nothing of it is kept or given.
class PayHelper {
 public:
  static PayHelper* share();
  // For scripts: `give gold 5000` and `give vip 3`, as purchases bring them.
  static void registerWords();

  // Adds to the total; what the payout control may give on top today because of it.
  int64_t checkAndAddActive(int64_t amount);
};
