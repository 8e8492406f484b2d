#pragma once

#include <cstdint>

#include "rewards/prizes/SeaPrizeInfo.h"

// What the player does on the page of a seasonal event: he uses a tool, or gets one for gold or tickets.
struct SeasonRequest {
  static constexpr uint16_t kRequest = 301;
  enum Action : int32_t { kUse, kBuyForGold, kBuyForTickets };
  int32_t activity = 0;
  int32_t action = kUse;
};
struct SeasonAnswer {
  static constexpr uint16_t kAnswer = 301;
  enum Status : int32_t { kDone, kNoTool, kNoGold, kNoTickets };
  Status status = kDone;
  int32_t action = SeasonRequest::kUse;
  SeaPrizeInfo won;       // by the tool
  int32_t resource = 0;   // the event's resource that the tool brought
  bool hasGrown = false;  // a new level; `resource` includes its award
};

constexpr int kSeasonToolGold = 1000;
constexpr int kSeasonToolTickets = 10;

// All eight events of the seasons.
void registerSeasons();
