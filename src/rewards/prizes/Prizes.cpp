#include "rewards/prizes/Prizes.h"

#include <algorithm>
#include <limits>
#include <map>

#include "engine/base/Log.h"
#include "server/FishesManageServer.h"

namespace {

std::map<int32_t, std::function<void(int count)>>& keepers() {
  static std::map<int32_t, std::function<void(int count)>> all;
  return all;
}

// Gold is paid separately, "better luck next time" is nothing but words, and an event counts its own coins,
// balls and points.
bool isNothingToKeep(int32_t type) {
  constexpr int32_t kNothing[] = {kFestivalCoinPrize, kPhoneCreditPrize, kBetterLuck, kGoldenBallPrize,
                                  kPhonePointsPrize};
  return isGold(type) || std::find(std::begin(kNothing), std::end(kNothing), type) != std::end(kNothing);
}

void giveAll(const SeaPrizes& prizes, bool notify) {
  for (const SeaPrizeInfo& prize : prizes) {
    if (prize.count <= 0 || isNothingToKeep(prize.type)) continue;
    auto keeper = keepers().find(prize.type);
    if (keeper == keepers().end()) {
      engine::Log::error("Nobody keeps prize %d", prize.type);
    } else {
      keeper->second(static_cast<int>(std::min<int64_t>(prize.count, std::numeric_limits<int32_t>::max())));
    }
  }
  int64_t gold = goldIn(prizes);
  if (gold > 0) FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, notify);
}

}  // namespace

void Prizes::keep(int32_t first, int kinds, const Add& add) {
  for (int place = 0; place < kinds; ++place) {
    bool isNew = keepers().emplace(first + place, [=](int count) { add(place, count); }).second;
    if (!isNew) engine::Log::error("Two keepers of prize %d", first + place);
  }
}

void Prizes::give(const SeaPrizes& prizes) {
  giveAll(prizes, true);
}

void Prizes::giveQuietly(const SeaPrizes& prizes) {
  giveAll(prizes, false);
}

void Prizes::add(SeaPrizes& prizes, const SeaPrizeInfo& prize) {
  auto same = std::find_if(prizes.begin(), prizes.end(),
                           [&](const SeaPrizeInfo& one) { return one.type == prize.type; });
  if (same == prizes.end()) {
    prizes.push_back(prize);
  } else {
    same->count += prize.count;
  }
}
