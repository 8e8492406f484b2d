#pragma once

#include <cstdint>

// Nothing in the game calls this. It is for the event of the fish ponds: what its page asks of the game
// server.

// The player stakes tickets on a pond.
struct FishpondStakeRequest {
  static constexpr uint16_t kRequest = 420;
  int32_t pond = 0;
  int32_t choice = 0;
};

// The player takes the gold that his pond has won.
struct FishpondPrizeRequest {
  static constexpr uint16_t kRequest = 421;
};
struct FishpondPrizeAnswer {
  static constexpr uint16_t kAnswer = 421;
  int32_t gold = 0;
};
