#pragma once

#include <array>
#include <cstdint>
#include <optional>

// A round of the hundred-player ox table. The banker and four areas get five cards each; an area that beats
// the banker pays its stake, once to three times by the winner's hand, and one that loses costs as much. Of
// equal hands the highest card wins, then its suit (CGameLogic::CompareCard). One bets for 15 seconds
// (GameOxHundredView), and one's gold must cover the stakes four times (Bets). The house deals again when its
// fund can't pay what the player would win. A straight ox-ox or five picture cards in an area win a part of
// the jackpot.

constexpr int kOxStatistics = 301;  // in the usage counters

// The stakes on the four areas.
struct OxStakes {
  static constexpr uint16_t kRequest = 24;
  std::array<int64_t, 4> own{};
  std::array<int32_t, 4> crowd{};
};
static_assert(sizeof(OxStakes) == 48);

// What a round has brought.
struct OxResult {
  static constexpr uint16_t kAnswer = 31;
  using Hand = std::array<uint8_t, 5>;

  std::array<Hand, 5> hands{};  // the banker's, then the areas'
  uint8_t unused1[3] = {};
  std::array<int32_t, 4> multiples{};
  int32_t unused2 = 0;
  std::array<int64_t, 4> amounts{};  // own stake x multiple, won or lost
  std::array<uint8_t, 4> won{};      // the area has beaten the banker
  int32_t jackpot = 0;               // what the player has won of it, as a negative number
  int32_t shownJackpot = 0;          // the change in the part of the jackpot that is only shown
  int32_t unused3 = 0;
};
static_assert(sizeof(OxResult) == 96 && offsetof(OxResult, multiples) == 28 &&
              offsetof(OxResult, amounts) == 48 && offsetof(OxResult, jackpot) == 84);

// Plays the round and settles the player's gold. Returns nothing when the gold doesn't cover the stakes.
std::optional<OxResult> playOxRound(const OxStakes& stakes);
