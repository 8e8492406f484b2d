#include "GameView/SmallGame/slots/SlotsGameLogic.h"

#include <algorithm>
#include <iterator>

#include "GameView/SmallGame/PayoutPool.h"
#include "engine/base/Random.h"
#include "server/PanStatisticsHelper.h"

using engine::Random;

namespace {

constexpr std::array<PayoutPool, 3> kPools = {{
    {"LibraryScore0", 20000},
    {"LibraryScore1", 100000},
    {"LibraryScore2", 1000000},
}};
constexpr const PayoutPool& kJackpot = kPools[2];
constexpr int kJackpotBet = 100000;

// What each type of win pays. A random number below 1000 draws the first type whose `below` is higher.
struct WinType {
  int below;
  float share;  // of the jackpot for the first three, else of the bet
};
constexpr int kJackpotTypes = SlotsGameLogic::kJackpotTypes;
constexpr int kHalfBack = 8;
constexpr WinType kWinTypes[] = {
    {1, 0.5f}, {10, 0.4f}, {20, 0.3f}, {50, 100}, {100, 45}, {160, 20}, {250, 10}, {350, 2}, {650, 0.5f},
};

const PayoutPool& poolOf(int bet) {
  return kPools[bet == kJackpotBet ? 2 : bet == 10000 ? 1 : 0];
}

int64_t winOf(int type, int bet) {
  int of = type < kJackpotTypes ? kJackpot.gold() : bet;
  return static_cast<int64_t>(static_cast<float>(of) * kWinTypes[type].share);
}

bool isCovered(int type, int bet) {
  if (type < kJackpotTypes) return bet == kJackpotBet && kJackpot.isOpen();
  int64_t win = winOf(type, bet);
  return kJackpot.canPay(win) || poolOf(bet).canPay(win);
}

// Whether the jackpot can give back half the bet, which it does even below its floor.
bool isConsoled(int bet) {
  return kJackpot.gold() >= winOf(kHalfBack, bet);
}

// Any sign but that of the small wins.
int otherSign() {
  return Random::below(SlotsGameLogic::kSmallWinSign);
}

}  // namespace

SlotsGameLogic* SlotsGameLogic::share() {
  static auto* only = new SlotsGameLogic;
  return only;
}

SlotsGameLogic::SlotsGameLogic() {
  load();
}

void SlotsGameLogic::load() {
  for (const PayoutPool& pool : kPools) {
    if (pool.gold() == 0) pool.set(pool.floor());
  }
}

SlotsGameLogic::Spin SlotsGameLogic::play(int bet) {
  Spin spin;
  getWinType(bet, spin);
  setLibraryScore(bet, spin);
  spin.stops = getWinResult(spin.type);
  till_.stake(bet, spin.win);
  PanStatisticsHelper::share()->useFunction(kStatistics, spin.win - bet);
  return spin;
}

bool SlotsGameLogic::canWin(int type, int bet) const {
  return isCovered(type, bet) || (type == kHalfBack && isConsoled(bet));
}

int SlotsGameLogic::getLibraryScore(int pool) const {
  return pool >= 0 && pool < static_cast<int>(kPools.size()) ? kPools[pool].gold() : 0;
}

void SlotsGameLogic::getWinType(int bet, Spin& spin) const {
  int drawn = Random::below(1000);
  int consolation = Random::below(100);
  auto type = std::find_if(std::begin(kWinTypes), std::end(kWinTypes),
                           [drawn](const WinType& win) { return drawn < win.below; });
  if (type == std::end(kWinTypes)) return;

  spin.type = static_cast<int>(type - std::begin(kWinTypes));
  spin.win = winOf(spin.type, bet);
  if (isCovered(spin.type, bet)) return;
  // A win that the pools can't pay often becomes half the bet back.
  spin.win = winOf(kHalfBack, bet);
  spin.type = kHalfBack;
  if (consolation < 40 && isConsoled(bet)) return;
  spin = {};
}

void SlotsGameLogic::setLibraryScore(int bet, const Spin& spin) const {
  if (spin.type < kJackpotTypes || kJackpot.canPay(spin.win)) {
    kJackpot.take(spin.win);
  } else {
    poolOf(bet).take(spin.win);
  }
  constexpr float kShares[] = {0.22f, 0.62f, 0.16f};
  for (size_t i = 0; i < kPools.size(); ++i) kPools[i].feed(bet, kShares[i]);
}

std::array<int, SlotsGameLogic::kReels> SlotsGameLogic::getWinResult(int type) {
  if (type < kSigns) return {type, type, type};
  std::array<int, kReels> stops;
  do {
    for (int& stop : stops) stop = otherSign();
  } while (type == kNothing && stops[0] == stops[1] && stops[1] == stops[2]);
  int reel = Random::below(kReels);
  if (type == kHalfBack) stops[reel] = kSmallWinSign;
  if (type == 7) {
    int other = stops[reel];
    stops.fill(kSmallWinSign);
    stops[reel] = other;
  }
  return stops;
}
