#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Object.h"

// How long a locked scene has been waited for. Times are device seconds.
struct LockSceneStatus {
  uint8_t cbScene = 0;
  int32_t lStartTime = 0;
  uint32_t dwPassTime = 0;
  int32_t lLastTime = 0;  // up to when dwPassTime counts
  uint8_t cbUnlock = 0;
  uint8_t cbFlag = 0;
  uint8_t cbValue = 0;
};

// The relief that a poor player waits for, ten times a day. Times are network seconds.
struct LowReceive {
  uint8_t cbNumber = 0;    // 1 to 10
  int32_t lStartTime = 0;  // -1 = the next relief has yet to start
  uint32_t dwWaited = 0;
  int32_t lStampTime = 0;
  uint8_t cbState = 0;  // 0 = waiting, 1 = ready, 2 = all of the day are used
  int32_t lWaitTime = 0;
};

// Starts the game's configuration, and keeps the timers of locked scenes and of the relief.
class EveryTaskHelper : public engine::Object {
 public:
  static EveryTaskHelper* share();

  // Seeds the random numbers and loads the configuration, once a run.
  void initCfg();
  // When the game comes back to the foreground, the relief catches up with the time.
  static void setBackground(bool background);
  static bool getBackgound() { return m_bBackGround; }

  // Whether a stored record has exactly that many bars.
  static bool CheckSplitCount(const std::string& text, int bars);

  static void WriteLockScene();
  static void LoadLowReceive();
  static void WriteLowReceive();

 private:
  EveryTaskHelper() = default;

  static bool m_bBackGround;
};
