#pragma once

#include <cstdint>

// The relief that a poor player waits for, ten times a day. Times are network seconds.
struct LowReceive {
  enum State : uint8_t { kWaiting = 0, kReady = 1, kAllUsed = 2 };

  uint8_t cbNumber = 0;     // 1 to 10
  int32_t lStartTime = -1;  // -1 = not begun yet
  uint32_t dwWaited = 0;
  int32_t lStampTime = 0;
  uint8_t cbState = kWaiting;
  int32_t lWaitTime = 0;
};

// Nothing in the game pays by this: it counts the time until the next relief, and is saved. The relief that
// the player gets is that of FirstAidHelper.
class ReliefClock {
 public:
  static void LoadLowReceive();
  static void WriteLowReceive();
  static const LowReceive& getLowReceive() { return m_LowReceive; }

  // Begins the wait for the day's first relief.
  static void FirstReceive(uint32_t time);
  // Brings the relief up to date.
  static void SynchServerTime(uint32_t time);
  static void receiveTimecallback(uint32_t time);
  // The present relief was taken. False when it was the day's last.
  static bool NextLowReceive();
  static int GetLowReceiveCount();
  // Shortens the waiting time.
  static void AddPassTime(int seconds);

 private:
  static inline LowReceive m_LowReceive;
};
