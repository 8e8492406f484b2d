#pragma once

#include <array>
#include <cstdint>

#include "server/messages/GameMessages.h"

enum UserState : int32_t {
  kEmptySeat = 0,
  kSeated = 1,  // with a cannon
};

// One occupied seat of the room.
struct UserGameInfo {
  int64_t experience = 0;
  uint16_t cannon = 0;  // its multiple
  int64_t score = 0;    // gold
  uint16_t cannonLimit = 0;
  int64_t pearls = 0;
  std::array<bool, 6> skills{};  // which of the skills 1 to 6 are active
  uint8_t cannonChanges = 0;     // modulo 6
  int64_t firstScore = 0;        // the gold when the player sat down
  int32_t payMoney = 0;
  UserState state = kEmptySeat;

  void take(const ChangeScore& change) {
    score = change.score;
    experience = change.experience;
    pearls = change.pearls;
    payMoney = change.payMoney;
  }
};
