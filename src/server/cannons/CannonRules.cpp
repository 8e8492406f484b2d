#include "server/cannons/CannonRules.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "core/CGlobalUnits.h"
#include "server/cannons/RoomPrices.h"

namespace {

// The experience above which each level begins, from level 1 on.
constexpr int64_t kMillion = 1000000;
constexpr int64_t kBillion = 1000 * kMillion;
// clang-format off
constexpr int64_t kLevels[] = {
    0, 50, 100, 1600, 7000, 30000, 100000, 250000, 640000, 1400000,
    2200000, 3500000, 4000000, 5500000, 7000000, 8500000, 10000000, 11500000, 13000000, 14500000,
    170 * kMillion, 200 * kMillion, 230 * kMillion, 260 * kMillion, 290 * kMillion,
    320 * kMillion, 350 * kMillion, 380 * kMillion, 410 * kMillion, 440 * kMillion,
    5 * kBillion, 6 * kBillion, 7 * kBillion, 8 * kBillion, 9 * kBillion,
    10 * kBillion, 11 * kBillion, 12 * kBillion, 13 * kBillion, 14 * kBillion,
    160 * kBillion, 180 * kBillion, 200 * kBillion, 220 * kBillion, 240 * kBillion,
    260 * kBillion, 280 * kBillion, 300 * kBillion, 350 * kBillion, 500 * kBillion};
// clang-format on
static_assert(std::size(kLevels) == 50);

const LockScene* currentRoom() {
  return RoomPrices::getTollChest(g_GlobalUnits.room);
}

}  // namespace

uint16_t CannonRules::levelOf(int64_t experience) {
  auto passed = std::lower_bound(std::begin(kLevels), std::end(kLevels), experience) - std::begin(kLevels);
  return static_cast<uint16_t>(std::max<long>(passed, 1));
}

int CannonRules::lowest() {
  const LockScene* room = currentRoom();
  return room ? static_cast<uint16_t>(room->minCannon) : 1;
}

int CannonRules::highest() {
  const LockScene* room = currentRoom();
  return room ? static_cast<uint16_t>(room->maxCannon) : 1;
}

uint16_t CannonRules::next(bool up, uint16_t current, uint16_t unlocked) {
  int least = lowest();
  std::vector<uint16_t> allowed;
  for (const UnLockCannon& each : RoomPrices::cannons) {
    if (each.cannon >= least && each.cannon <= unlocked) allowed.push_back(each.cannon);
  }
  if (allowed.empty()) return current;
  auto here = std::find(allowed.begin(), allowed.end(), current);
  if (up) {
    auto next = here != allowed.end() ? here + 1
                                      : std::find_if(allowed.begin(), allowed.end(),
                                                     [&](uint16_t each) { return each > current; });
    return next == allowed.end() ? allowed.front() : *next;
  }
  auto next = here != allowed.end() ? std::make_reverse_iterator(here)
                                    : std::find_if(allowed.rbegin(), allowed.rend(),
                                                   [&](uint16_t each) { return each < current; });
  return next == allowed.rend() ? allowed.back() : *next;
}
