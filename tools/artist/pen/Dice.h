#pragma once

#include <random>

// What looks scattered in a picture. The same seed throws the same, so that a picture comes out the same each
// time.
class Dice {
 public:
  // Neighbouring seeds begin alike; whoever minds skips some throws.
  explicit Dice(unsigned seed, unsigned skipped = 0) : dice_(seed * 7919 + 17) { dice_.discard(skipped); }
  double share() { return dice_() % 10000 / 9999.0; }  // 0 to 1
  double between(double low, double high) { return low + (high - low) * share(); }
  int below(int n) { return static_cast<int>(dice_() % n); }

 private:
  std::minstd_rand dice_;
};
