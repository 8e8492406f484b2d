#pragma once

#include <array>
#include <cstdint>

// The hand of the card fish that was caught last.
struct CardHandRequest {
  static constexpr uint16_t kRequest = 21;
};
struct CardHandAnswer {
  static constexpr uint16_t kAnswer = 30;
  std::array<uint8_t, 5> cards{};  // suit << 4 | value
};

// What somebody has tapped out of it.
struct CardHandResult {
  static constexpr uint16_t kRequest = 22;
  int32_t gold = 0;
  int32_t taps = 0;
  int32_t seconds = 0;
};
static_assert(sizeof(CardHandResult) == 12);

// The hand of a card fish. Whoever catches the fish taps for gold, the longer the better the hand is.
//
// What the player would usually tap is part of the fish's odds, so it is owed to him from the catch on:
// should the game end before he is through, he gets it all the same.
class CardHand {
 public:
  using Cards = std::array<uint8_t, 5>;

  static int seconds(const Cards& cards);

  // He has tapped so often, and has so many seconds left. `cannon` is what a tap pays.
  static void owe(int cannon, int taps, int secondsLeft);
  // It is paid in another way.
  static void settled();
  // He won't go on: he gets what he is owed.
  static void breakOff();
};
