#pragma once

#include <cstdint>

#include "core/Notice.h"
#include "core/saved/StateFile.h"

namespace notice {
inline Notice<> ShowDragonBall;   // the dragon ball appears over the sea
inline Notice<> CloseDragonBall;  // and goes
}  // namespace notice

// The wish dragon: enough shots call its ball into the room, and many more earn a wish, seven a day.
class WishDragonHelper {
 public:
  static WishDragonHelper* share();
  static void registerFeature();

  // Shots of the own seat.
  void CheckAddShotCount(int shots);
  // A new day forgets yesterday's shots and wishes.
  void InitWishDragonCount();

  int GetShotCount() const { return m_iShotCount; }
  void InitShotCount();
  int GetWishDragonCount() const { return m_iWishDragonCount; }
  bool GetShowDragonBall() const { return m_bShowDragonBall; }
  void SetShowDragonBall(bool show);

 private:
  WishDragonHelper();

  int32_t m_iShotCount = 0;  // since the last wish
  bool m_bShowDragonBall = false;
  int32_t m_iSignTime = 0;  // the day the counts belong to
  int32_t m_iWishDragonCount = 0;
  StateFile file_;
};
