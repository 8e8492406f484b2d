#pragma once

#include <cstdint>

#include "rewards/prizes/SeaPrizeInfo.h"

// Nothing in the game calls this. It is for the event with phones as prizes: what its pages ask of the game
// server.

// The player opens shells.
struct YarvelRequest {
  static constexpr uint16_t kRequest = 422;
  int32_t count = 1;
};
struct YarvelAnswer {
  static constexpr uint16_t kAnswer = 422;
  SeaPrizes won;  // empty when the player has too few
};

// The player takes the gold for his place on a board.
struct YarvelPlaceRequest {
  static constexpr uint16_t kRequest = 423;
  int32_t board = 0;
  int32_t place = 0;
};
struct YarvelPlaceAnswer {
  static constexpr uint16_t kAnswer = 423;
  int32_t gold = 0;
};
