#include "store/shop/FreeBag.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "store/StoreHelper.h"

namespace {

constexpr int kFirstUse = 1111;  // the day's bag in the usage counters; the night's is the next

// One to three rods or yacht parts, each of a different kind, and energy for the dice board.
SeaPrizes draw(int bag) {
  int energy = 10 + 10 * engine::Random::below(3);
  int drawn = engine::Random::below(100);
  int things = drawn < 70 ? 1 : drawn < 90 ? 2 : 3;
  SeaPrizes prizes;
  for (int kind = 0; kind < things; ++kind)
    prizes.push_back({(bag == StoreHelper::kDayBag ? kFirstRodPrize : kFirstYachtPartPrize) + kind, 1});
  // A dice board that is full of energy takes no more.
  const GoldenFisheryHelper* board = GoldenFisheryHelper::share();
  energy = std::min(energy, board->getMaxVIT() - board->getNowVIT());
  if (energy > 0) prizes.push_back({kDicePrize, energy});
  return prizes;
}

void take(const FreeBagRequest& request) {
  StoreHelper* store = StoreHelper::share();
  if (!store->getCanBuyByTime(StoreHelper::kFree, request.bag)) return tell(FreeBagAnswer{});
  store->BuyBagById(StoreHelper::kFree, request.bag);
  SeaPrizes prizes = draw(request.bag);
  Prizes::give(prizes);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kDaysBag, 1, request.bag);
  PanStatisticsHelper::share()->useFunction(kFirstUse + request.bag, 1);
  tell(FreeBagAnswer{prizes});
}

}  // namespace

void FreeBag::registerFeature() {
  Requests::lobby().answer<FreeBagRequest>(take);
}
