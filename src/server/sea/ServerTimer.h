#pragma once

#include <vector>

// A table of numbered timers that count milliseconds. Its owner moves them on: by 25 ms at each step of a
// room, by the frame time in the lobby. Timers may be set and killed from inside a firing.
class ServerTimer {
 public:
  static constexpr int kForever = -1;          // as a count of firings
  static constexpr int kNoTimer = 0x0FFFFFFF;  // the time left of a timer that isn't there

  ServerTimer() = default;
  ServerTimer(const ServerTimer&) = delete;
  ServerTimer& operator=(const ServerTimer&) = delete;
  virtual ~ServerTimer() = default;

  // Takes the place of every timer with that id. A period below 1 ms or a count of 0 only kills them.
  void SetTimer(int id, int period, int count, int param = 0);
  void SetTimerOnce(int id, int period, int param = 0) { SetTimer(id, period, 1, param); }
  void KillTimer(int id);
  void KillAllTimer();
  // Puts off the first timer with that id; id 0 puts off all of them. A negative time brings them forward.
  void AddTime(int ms, int id);

  // A timer that fell behind by several periods fires once for each.
  void UpdateTimer(float elapsed);
  int GetTimerLeftTime(int id) const;

  virtual void OnTimerEvent(int id, int param) = 0;

 private:
  struct Entry {
    int id;
    int count;  // firings left, 0 = dead, negative = endless
    int period;
    int param;
    float left;  // ms to the next firing
  };

  std::vector<Entry> entries_;
};
