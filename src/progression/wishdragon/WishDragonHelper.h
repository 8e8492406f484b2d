#pragma once

#include <cstdint>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "rewards/prizes/SeaPrizeInfo.h"

namespace notice {
inline Notice<> ShowDragonBall;   // the dragon ball appears over the sea
inline Notice<> CloseDragonBall;  // the dragon ball disappears
}  // namespace notice

struct WishDragonRequest {
  static constexpr uint16_t kRequest = 91;
};
struct WishDragonAnswer {
  static constexpr uint16_t kAnswer = 91;
  int32_t gold = 0;
  int32_t half = 0;  // 1 = the gold is half of what the player had
  int32_t raffleTickets = 0;
  int32_t cannonBans = 0;
  int32_t skillPackages = 0;
  int32_t whole = 0;  // 1 = the gold is as much as the player had

  // Holds a single prize.
  SeaPrizes prizes() const;
};
static_assert(sizeof(WishDragonAnswer) == 24);

// The wish dragon: enough shots call its ball into the room, and many more earn a wish, seven a day.
class WishDragonHelper {
 public:
  static WishDragonHelper* share();
  static void registerFeature();

  // The player has fired.
  void CheckAddShotCount(int shots);
  // Forgets yesterday's shots and wishes when a new day has begun.
  void InitWishDragonCount();

  int GetShotCount() const { return m_iShotCount; }
  // Shots since the ball has come, less than 0 before; and how many of them earn the next wish.
  int shotsSinceBall() const;
  int shotsForWish() const;
  void InitShotCount();
  int GetWishDragonCount() const { return m_iWishDragonCount; }

  // --- Nothing in the game calls these ---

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
