#include "GameView/SmallGame/Till.h"

#include <algorithm>

#include "server/FishesManageServer.h"

using FishSpace::FishesManageServer;

void Till::stake(int64_t gold, int64_t owed) {
  owe(owed);
  if (gold > 0) FishesManageServer::share(true)->UpdateServerScore(-gold, true);
}

void Till::owe(int64_t gold) {
  owed_ = gold;
}

int64_t Till::pay(int64_t part) {
  part = std::clamp<int64_t>(part, 0, owed_);
  owe(owed_ - part);
  if (part > 0) FishesManageServer::share(true)->UpdateServerScore(part, true);
  return part;
}
