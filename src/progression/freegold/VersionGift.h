#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// The player takes the gift for updating to the newest version of the game, once for each version.
struct VersionGiftRequest {
  static constexpr uint16_t kRequest = 418;
};

// What the gift was; empty when there was none to take.
struct VersionGiftAnswer {
  static constexpr uint16_t kAnswer = 418;
  SeaPrizes prizes;
};

namespace VersionGift {
SeaPrizes prizes();
void registerFeature();
}  // namespace VersionGift
