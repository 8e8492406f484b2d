#pragma once

#include <array>
#include <optional>

#include "ui/UserGameInfo.h"

// The table in the room: who sits at its four chairs, and what lies over it. It outlives the screens; the
// lobby reads the player's own seat, too.
class Table {
 public:
  static constexpr int kChairs = 4;

  // Null until the server has seated somebody there.
  static UserGameInfo* ownSeat();
  static UserGameInfo* getOtherUserGameInfo(uint16_t chair);
  // The player's own seat when it is his chair, else the other's.
  static UserGameInfo* seat(uint16_t chair);
  static void seatPlayer(uint16_t chair, const UserGameInfo& info);

  static inline std::optional<UserGameInfo> m_pUserGameInfo;
  static inline std::array<std::optional<UserGameInfo>, kChairs> m_pOtherUserGameInfo;
  static inline uint16_t m_wMaxShotID = 255;  // the last one given out
  static inline std::array<bool, kChairs> m_cbDouble{};
  static inline bool m_bLevelup = false;
  // What covers the room. While a mini-game does, the room stands still.
  static inline bool m_bMary = false;
  static inline bool m_bOx = false;
  static inline bool m_bPdl = false;  // the timed bag
  static inline bool m_bWishDragon = false;
  static bool isCovered() { return m_bMary || m_bOx || m_bPdl || m_bWishDragon; }
  // Nothing covers it any more, and nobody shoots twice for one.
  static void resetStatus();
};
