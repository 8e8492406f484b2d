#pragma once

#include "core/DateHelper.h"

// Loads the game's configuration. It also keeps two records that no player gets to see: of rooms that open
// after a time, and of relief that comes after a time.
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
