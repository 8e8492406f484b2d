#pragma once

#include <cstdint>

// Random numbers that are the same on every machine, so that the same texts always make the same sea.
class Dice {
 public:
  explicit Dice(uint64_t seed) : state_(seed * 2654435761u + 88172645463325252u) {}

  // 0 to n - 1.
  int below(int n) { return static_cast<int>(next() % n); }
  // 0 to 1.
  double share() { return static_cast<double>(next() >> 11) / 9007199254740992.0; }

 private:
  uint64_t next() {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 7;
    state_ ^= state_ << 17;
    return state_;
  }

  uint64_t state_;
};
