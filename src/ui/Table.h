#pragma once

#include <array>
#include <optional>

#include "ui/UserGameInfo.h"

// The table in the room: who sits at its four chairs, and what covers it. It outlives the screens; the lobby
// reads the player's own seat, too.
class Table {
 public:
  static constexpr int kChairs = 4;

  // Null until the server has seated somebody there.
  static UserGameInfo* ownSeat();
  static UserGameInfo* getOtherUserGameInfo(uint16_t chair);
  // The player's own seat when `chair` is his, else that of the player who sits there.
  static UserGameInfo* seat(uint16_t chair);
  static void seatPlayer(uint16_t chair, const UserGameInfo& info);

  static inline std::optional<UserGameInfo> m_pUserGameInfo;
  static inline std::array<std::optional<UserGameInfo>, kChairs> m_pOtherUserGameInfo;
  static inline uint16_t m_wMaxShotID = 255;  // the last id that was given to a shot
  static inline std::array<bool, kChairs> m_cbDouble{};
  static inline bool m_bLevelup = false;
  // What covers the room. Below a mini-game the room stands still.
  static inline bool m_bMary = false;
  static inline bool m_bOx = false;
  static inline bool m_bPdl = false;  // the red bags that a fish has left
  static inline bool m_bWishDragon = false;
  static bool isCovered() { return m_bMary || m_bOx || m_bPdl || m_bWishDragon; }
  // Forgets what covered the room, and which seats had a double shot.
  static void resetStatus();
};
