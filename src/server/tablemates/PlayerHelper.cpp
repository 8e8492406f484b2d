#include "server/tablemates/PlayerHelper.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "core/saved/LocalDataHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/cannons/CannonRules.h"
#include "server/cannons/RoomPrices.h"
#include "server/player/VipLevels.h"

namespace {

// A random number from 0 to just below 1.
double chance() {
  return engine::Random::next() / 2147483648.0;
}

// The width of the range that a newcomer's gold is drawn from. Half of them are modest, one in a hundred is
// rich.
int scoreRange(int narrow, int wide, int wider, int widest) {
  int draw = engine::Random::below(100);
  return draw < 50 ? narrow : draw < 80 ? wide : draw < 99 ? wider : widest;
}

// Draws a newcomer's VIP level, and returns the money that it takes. `below` has the cumulative odds of the
// levels from `firstLevel` on, in thousandths; the level behind the last entry gets the rest.
template <size_t N>
int payMoneyByLevel(const int (&below)[N], int firstLevel) {
  int draw = engine::Random::below(1000);
  auto level = std::upper_bound(std::begin(below), std::end(below), draw) - std::begin(below);
  return VipLevels::moneyOf(firstLevel + static_cast<int>(level));
}

constexpr int kFirstRoom[] = {500, 750, 850, 950};
constexpr int kSecondRoom[] = {100, 300, 500, 600, 700, 780, 850, 900, 950};
constexpr int kHigherRooms[] = {50, 150, 300, 450, 550, 650, 750, 850, 950};

// The index of the largest cannon that a player with `value` to spend on a shot can pay.
int placeOf(int64_t value, const std::vector<UnLockCannon>& cannons) {
  constexpr int64_t kBeyondTheList = 10000;
  int count = static_cast<int>(cannons.size());
  if (value > kBeyondTheList) return count - 1;
  for (int i = 0; i + 1 < count; ++i) {
    if (cannons[i].cannon <= value && value < cannons[i + 1].cannon) return i;
  }
  return 0;
}

}  // namespace

PlayerHelper* PlayerHelper::share() {
  static auto* instance = new PlayerHelper;
  return instance;
}

int PlayerHelper::randScore(int room) {
  int base = room == 1 ? 0 : room == 2 ? 5000 : room == 3 ? 200000 : 2000000;
  int range = room == 1   ? 5000
              : room == 2 ? scoreRange(5000, 50000, 500000, 5000000)
                          : scoreRange(50000, 500000, 5000000, 50000000);
  return base + static_cast<int>(chance() * range);
}

int PlayerHelper::randComeInTime() {
  double draw = chance();
  if (draw < 0.5) return 0;
  if (draw < 0.667) return 5 + engine::Random::below(15);
  if (draw < 0.833) return 10 + engine::Random::below(50);
  return 300 + engine::Random::below(300);
}

int PlayerHelper::randCannon(int64_t score) {
  constexpr int64_t kShotsInPocket = 100;       // shots that a player wants to be able to pay
  constexpr int64_t kMostShotsInPocket = 2000;  // a player who can pay more takes a larger cannon
  int lowest = CannonRules::lowest();
  int highest = CannonRules::highest();
  if (score / kShotsInPocket < lowest) return lowest;
  const std::vector<UnLockCannon>& cannons = RoomPrices::cannons;
  int place = placeOf(score / kShotsInPocket, cannons);
  int last = static_cast<int>(cannons.size()) - 1;  // the largest cannon is never chosen
  int end = std::min(place + 3, last);
  std::vector<int> choice;
  for (int i = std::max(place - 3, 0); i < end; ++i) {
    int cannon = cannons[i].cannon;
    if (cannon >= lowest && cannon <= highest && cannon >= score / kMostShotsInPocket)
      choice.push_back(cannon);
  }
  return choice.empty() ? highest : choice[engine::Random::below(choice.size())];
}

int PlayerHelper::randPayMoney(int room) {
  if (room == 1) return payMoneyByLevel(kFirstRoom, 0);
  if (room == 2) return payMoneyByLevel(kSecondRoom, 0);
  return payMoneyByLevel(kHigherRooms, 1);
}

int PlayerHelper::randMedalScore(int) {
  return payMoneyByLevel(kFirstRoom, 0);
}

void PlayerHelper::save() {
  LocalDataHelper::writeFileByName(saved::kPlayer, "null");
}
