#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/DateHelper.h"

// How long the player has waited for a locked scene. Times are device seconds.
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
  enum State : uint8_t { kWaiting = 0, kReady = 1, kAllUsed = 2 };

  uint8_t cbNumber = 0;     // 1 to 10
  int32_t lStartTime = -1;  // -1 = not begun yet
  uint32_t dwWaited = 0;
  int32_t lStampTime = 0;
  uint8_t cbState = kWaiting;
  int32_t lWaitTime = 0;
};

// What a daily task may ask for.
struct EveryTaskInfo {
  uint16_t wMinMultiple;  // of the fish
  uint16_t wMaxMultiple;
  uint16_t wMinNeed;
  uint16_t wMaxNeed;
};

// A daily task: catch fish of one kind.
struct EveryTaskStatus {
  uint8_t cbStage = 0;
  uint8_t cbFishKind = 0;
  uint16_t wCount = 0;
  uint16_t wNeed = 0;
  int32_t lPrize = 0;
  uint8_t cbDone = 0;
  std::string strIcon;
  std::string strPlist;
  int32_t lRotation = 0;
};

// Starts the game's configuration, and keeps small daily records: the waiting for locked scenes and for
// relief, three catch tasks, and how often the game was shared.
class EveryTaskHelper : public NetTimeCallback {
 public:
  static EveryTaskHelper* share();

  // Seeds the random numbers and loads the configuration, once a run.
  static void initCfg();
  // When the game comes back to the foreground, the relief catches up with the time.
  static void setBackground(bool background);
  static bool getBackgound() { return m_bBackGround; }

  // Whether a stored record has exactly that many bars.
  static bool CheckSplitCount(const std::string& text, int bars);

  // Locked scenes. Scene 1 is never locked.
  static void AddLockScene(uint8_t scene);
  static void AddPassTime(LockSceneStatus& scene);
  static void WriteLockScene();
  static void LoadLocalLockScene();
  static std::vector<LockSceneStatus> GetLockSceneStatus();
  // Lets all waiting, the relief's included, be shorter.
  static void AddPassTime(int seconds);

  // Relief.
  static void LoadLowReceive();
  static void WriteLowReceive();
  static void FirstReceive(uint32_t time);
  static void SynchServerTime(uint32_t time);
  static bool NextLowReceive();
  static int GetLowReceiveCount();
  static const LowReceive& getLowReceive() { return m_LowReceive; }
  void receiveTimecallback(uint32_t time) override;

  // Tasks.
  static bool InitTask(EveryTaskStatus& task, const EveryTaskInfo& definition, int stage);
  static void WriteEveryTask();
  static void SynchEveryTask(int time);
  static bool CheckTheDayReceive(int time);
  static EveryTaskStatus* GetTollTask(uint8_t stage);
  // A catch: whether it counts, and the task as it stands now.
  static bool CheckTaskProgress(uint8_t stage, uint8_t fishKind, EveryTaskStatus& out);

  // Shares.
  static void SaveShared(bool shared);
  static bool CheckTodayShare();
  static bool CheckTodayShareTimes();
  static void SaveTodayShareTimes();
  // Whether to invite the player to share now, and that it was done.
  static bool CheckPopShare();
  static void SetPopShareTime();

 private:
  static inline int32_t m_lSceneOutTime = 0;  // seconds until a locked scene opens
  static inline std::vector<LockSceneStatus> m_vcLockScene;
  static inline LowReceive m_LowReceive;
  static inline std::array<EveryTaskStatus, 3> m_TaskStatus;
  static inline int32_t m_lPopShareTime = 0;  // when the player was last invited to share; device seconds
  static inline bool m_bBackGround = false;
};
