#pragma once

#include "server/FishesManageServer.h"

// How much gold the player has.
inline int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

// Sets the player's gold.
inline void own(int64_t amount) {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(amount - gold(), true);
}
