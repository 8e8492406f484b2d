#pragma once

#include <cstdint>
#include <ctime>

namespace engine {

// A point of the device's time.
struct Moment {
  int64_t seconds = 0;  // since 1970
  int32_t microseconds = 0;
};

// The device's clock. In a scripted run it starts where it is told and moves only with the steps, so that the
// same run always sees the same time.
class Clock {
 public:
  static Moment now();
  // Never goes back, whatever the player does to the device's clock.
  static int64_t milliseconds();
  // That second in the device's own calendar.
  static std::tm local(int64_t seconds);

  static void startScripted(int64_t seconds);
  static bool isScripted();
  static void advance(double dt);
};

}  // namespace engine
