#include "GameView/SmallGame/Till.h"

#include "server/FishesManageServer.h"
#include "server/player/Debts.h"

namespace {

constexpr int kPaidText = 1700;

}  // namespace

void Till::stake(int64_t gold, int64_t owed) const {
  if (gold > 0) FishSpace::FishesManageServer::share(true)->UpdateServerScore(-gold, true);
  owe(owed);
}

void Till::owe(int64_t gold) const {
  Debts::owe(table_, gold, kPaidText);
}

int64_t Till::owed() const {
  return Debts::owed(table_);
}

int64_t Till::pay(int64_t part) const {
  return Debts::payPart(table_, part);
}
