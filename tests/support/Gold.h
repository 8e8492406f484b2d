#pragma once

#include "server/FishesManageServer.h"

// How much gold the player has.
inline int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

// From now on he has that much.
inline void own(int64_t amount) {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(amount - gold(), true);
}
