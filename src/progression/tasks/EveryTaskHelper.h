#pragma once

#include "core/DateHelper.h"

// Starts the game's configuration, and keeps the small daily records going: locked rooms (LockedRooms) and
// the clock of the relief (ReliefClock). CatchTasks and ShareInvitation run by themselves.
class EveryTaskHelper : public NetTimeCallback {
 public:
  static EveryTaskHelper* share();

  // Seeds the random numbers and loads the configuration, once a run.
  static void initCfg();
  // When the game comes back to the foreground, the relief catches up with the time.
  static void setBackground(bool background);
  static bool getBackgound() { return m_bBackGround; }
  void receiveTimecallback(uint32_t time) override;

  // The server loads and saves the records on its timers.
  static void LoadLowReceive();
  static void WriteLowReceive();
  static void WriteLockScene();

 private:
  static inline bool m_bBackGround = false;
};
