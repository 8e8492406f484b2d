#pragma once

#include <cstdint>
#include <ctime>

namespace engine {

// A point in time, by the device's clock.
struct Moment {
  int64_t seconds = 0;  // since 1970
  int32_t microseconds = 0;
};

// The device's clock. In a scripted run it starts at a given time and moves only with the steps, so that the
// same run always sees the same time.
class Clock {
 public:
  static Moment now();
  // Never goes back, whatever the player does to the device's clock.
  static int64_t milliseconds();
  // Seconds since 1970 as a date and time in the device's time zone.
  static std::tm local(int64_t seconds);

  static void startScripted(int64_t seconds);
  static bool isScripted();
  static void advance(double dt);
};

}  // namespace engine
