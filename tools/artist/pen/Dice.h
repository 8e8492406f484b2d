#pragma once

#include <random>

// Random numbers for what looks scattered in a picture. The same seed gives the same numbers, so that a
// picture comes out the same each time.
class Dice {
 public:
  // Neighbouring seeds start with similar throws; `skipped` leaves out the first ones.
  explicit Dice(unsigned seed, unsigned skipped = 0) : dice_(seed * 7919 + 17) { dice_.discard(skipped); }
  double share() { return dice_() % 10000 / 9999.0; }  // 0 to 1
  double between(double low, double high) { return low + (high - low) * share(); }
  int below(int n) { return static_cast<int>(dice_() % n); }

 private:
  std::minstd_rand dice_;
};
