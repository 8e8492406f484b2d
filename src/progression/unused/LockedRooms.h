#pragma once

#include <cstdint>
#include <vector>

// How long the player has waited for a locked room. Times are device seconds.
struct LockSceneStatus {
  uint8_t cbScene = 0;
  int32_t lStartTime = 0;
  uint32_t dwPassTime = 0;
  int32_t lLastTime = 0;  // dwPassTime counts up to this time
  uint8_t cbUnlock = 0;
  uint8_t cbFlag = 0;
  uint8_t cbValue = 0;
};

// Nothing in the game locks a room, so this has nothing to save. It is for rooms that open after a time; room
// 1 is never locked.
class LockedRooms {
 public:
  // Seconds until a locked room opens.
  static void setSceneOutTime(int32_t seconds) { m_lSceneOutTime = seconds; }

  static void AddLockScene(uint8_t scene);
  static void AddPassTime(LockSceneStatus& scene);
  // Shortens the waiting time of all rooms.
  static void AddPassTime(int seconds);
  // Whether a room opens after `passed` seconds of waiting.
  static bool CheckLock(uint32_t passed);
  static std::vector<LockSceneStatus> GetLockSceneStatus();

  static void WriteLockScene();
  static void LoadLocalLockScene();

 private:
  static inline int32_t m_lSceneOutTime = 0;
  static inline std::vector<LockSceneStatus> m_vcLockScene;
};
