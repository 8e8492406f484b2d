#pragma once

#include <cstdint>

// Nothing in the game calls this. It is for a screen that may invite the player to share the game: three
// times in all, at least half an hour apart, and not on a day on which he has shared it.
class ShareInvitation {
 public:
  static bool CheckPopShare();
  static void SetPopShareTime();  // the player is being invited

  static void SaveShared(bool shared);
  static bool CheckTodayShare();
  static bool CheckTodayShareTimes();
  static void SaveTodayShareTimes();

 private:
  static inline int32_t m_lPopShareTime = 0;  // of the last invitation; device seconds
};
