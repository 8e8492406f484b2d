#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// The gift for whoever has taken the newest version of the game, once for each.
struct VersionGiftRequest {
  static constexpr uint16_t kRequest = 418;
};

// What it was; nothing when none waits.
struct VersionGiftAnswer {
  static constexpr uint16_t kAnswer = 418;
  SeaPrizes prizes;
};

namespace VersionGift {
SeaPrizes prizes();
void registerFeature();
}  // namespace VersionGift
