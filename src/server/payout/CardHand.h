#pragma once

#include <array>
#include <cstdint>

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
