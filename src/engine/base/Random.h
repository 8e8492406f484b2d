#pragma once

#include <cstdint>

namespace engine {

// The one random generator of the game. The order of draws is part of the game, so the engine itself never
// draws from it. Main thread only.
class Random {
 public:
  // What the run was started with (--seed); it goes into every reseed().
  static void setRunSeed(int64_t seed);
  static void seed(int64_t seed);
  // For code that starts afresh "from the time": still repeatable with the same run seed and clock.
  static void reseed(int64_t time);

  // 0 to 2^31 - 1.
  static int32_t next();
  // 0 to n - 1, in one draw; 0, without a draw, when there is nothing to choose from.
  static int32_t below(int64_t n);
};

}  // namespace engine
