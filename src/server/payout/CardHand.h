#pragma once

#include <array>
#include <cstdint>

// Asks for the hand of the card fish that came last.
struct CardHandRequest {
  static constexpr uint16_t kRequest = 21;
};
struct CardHandAnswer {
  static constexpr uint16_t kAnswer = 30;
  std::array<uint8_t, 5> cards{};  // suit << 4 | value
};

// What a player has won from the hand by tapping.
struct CardHandResult {
  static constexpr uint16_t kRequest = 22;
  int32_t gold = 0;
  int32_t taps = 0;
  int32_t seconds = 0;
};
static_assert(sizeof(CardHandResult) == 12);

// The hand of a card fish. Whoever catches the fish taps for gold; the better the hand, the longer he may.
//
// What the player would usually tap is part of the fish's odds, so it is owed to him from the catch on:
// should the game end before he is through, he gets it all the same.
class CardHand {
 public:
  using Cards = std::array<uint8_t, 5>;

  static int seconds(const Cards& cards);

  // Records what the player is owed after `taps` taps, when he has `secondsLeft` to go on. `cannon` is what a
  // tap pays.
  static void owe(int cannon, int taps, int secondsLeft);
  // The hand has been paid: nothing is owed for it any more.
  static void settled();
  // The player doesn't finish the hand: pays what he is owed.
  static void breakOff();
};
