#pragma once

// A short catch task in the ordinary rooms, against the clock.
class TimeTaskHelper {
 public:
  static TimeTaskHelper* share();

  void start(int room);
  // Every second.
  void updateTime(float dt);
};
