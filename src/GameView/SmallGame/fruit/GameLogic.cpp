#include "GameView/SmallGame/fruit/GameLogic.h"

#include <algorithm>
#include <iterator>
#include <numeric>

#include "GameView/SmallGame/History.h"
#include "GameView/SmallGame/PayoutPool.h"
#include "engine/base/Random.h"
#include "engine/files/KeyValueStore.h"
#include "server/PanStatisticsHelper.h"

namespace Fruit {
namespace {

using engine::KeyValueStore;
using engine::Random;

constexpr int kLuckSlot = 8;
constexpr int kPoints = 14;

// The ring, clockwise from its upper left corner.
struct Lamp {
  int multiple;
  int slot;
  int smallest;  // the lamp of the same slot that pays least
};
constexpr std::array<Lamp, kLamps> kRing = {{
    {10, 1, 11}, {10, 3, 23}, {25, 7, 2}, {50, 7, 2},         {5, 0, 5}, {2, 0, 5},
    {10, 2, 17}, {20, 4, 8},  {2, 4, 8},  {0, kLuckSlot, -1}, {5, 0, 5}, {2, 1, 11},
    {10, 1, 11}, {10, 3, 23}, {2, 6, 14}, {20, 6, 14},        {5, 0, 5}, {2, 2, 17},
    {10, 2, 17}, {20, 5, 20}, {2, 5, 20}, {0, kLuckSlot, -1}, {5, 0, 5}, {2, 3, 23},
}};
constexpr int kNoLamp = -1;

constexpr PayoutPool kSmallPool{"SmallScore", 1000};
constexpr PayoutPool kBigPool{"BigScore", 100000};
constexpr PayoutPool kGuessPool{"CompareScore", 1000};
constexpr PayoutPool kLuckPool{"LuckScore", 10000};

const char* const kRatioKey = "BetRatio";
constexpr History<10> kHistory{"HistoryWinBets", 16};

// Lamps on which the light stops equally often.
struct Band {
  int below;  // cumulative, in percent
  std::vector<int> lamps;
};

bool isLamp(int lamp) {
  return lamp >= 0 && lamp < kLamps;
}

int oneOf(const std::vector<int>& lamps) {
  return lamps[Random::below(static_cast<int64_t>(lamps.size()))];
}

int units(const Bets& bets) {
  return std::accumulate(bets.begin(), bets.end(), 0);
}

// Takes a lamp's win from a pool; false when neither can pay it. A lamp that pays nothing needs no pool, or
// the light would stop only on luck lamps while both are empty.
bool payFruit(int64_t gold) {
  return gold == 0 || kSmallPool.pay(gold) || kBigPool.pay(gold);
}

}  // namespace

GameLogic* GameLogic::sharedGameLogic() {
  static auto* only = new GameLogic;
  return only;
}

Round GameLogic::play(const Bets& bets) {
  Round round;
  round.stake = getBetGold(bets);
  reSetBetScore(round.stake);
  round.lamp = getFinalWinId(getWinId(), bets);
  if (isLuckLamp(round.lamp)) {
    round.luck = getLuckId();
    round.lit = drawLit(round.luck);
    round.luck = getFinalLuckId(round.luck, round.lit, bets);
    if (round.luck == kMiss) round.lit.clear();
    round.win = getWinGold(round.lit, bets);
  } else {
    round.win = getGeneralWinGold(round.lamp, bets);
  }
  setHistoryWinBets(round.lamp);
  till_.stake(round.stake, round.win);
  if (round.stake > 0) PanStatisticsHelper::share()->addScore(kStatistics, round.win - round.stake);
  return round;
}

void GameLogic::doubleWin() {
  till_.stake(till_.owed(), 2 * till_.owed());
}

Guess GameLogic::guess(GUESS_TYPE side) {
  int64_t win = till_.owed();
  Guess guess;
  guess.point = getWinPoint(win, side);
  guess.right = getPointResult(guess.point, side);
  if (!guess.right) reSetBetScore(win);
  till_.owe(guess.right ? 2 * win : 0);
  PanStatisticsHelper::share()->addScore(kStatistics, guess.right ? win : -win);
  return guess;
}

bool GameLogic::isLuckLamp(int lamp) {
  return getWinBetId(lamp) == kLuckSlot;
}

int GameLogic::getWinBetId(int lamp) {
  return isLamp(lamp) ? kRing[lamp].slot : -1;
}

int GameLogic::getSmallWinId(int lamp) {
  return isLamp(lamp) ? kRing[lamp].smallest : kNoLamp;
}

int GameLogic::getWinMultiple(int lamp) {
  return isLamp(lamp) ? kRing[lamp].multiple : 0;
}

std::vector<int> GameLogic::getLuckBetIds(const std::vector<int>& lamps) {
  std::vector<int> slots;
  for (int lamp : lamps) {
    if (isLamp(lamp)) slots.push_back(kRing[lamp].slot);
  }
  std::sort(slots.begin(), slots.end());
  slots.erase(std::unique(slots.begin(), slots.end()), slots.end());
  return slots;
}

int64_t GameLogic::getBetGold(const Bets& bets) const {
  return int64_t{units(bets)} * getBetRatio();
}

int GameLogic::getBetRatio() const {
  int ratio = KeyValueStore::number(kRatioKey);
  return std::find(std::begin(kRatios), std::end(kRatios), ratio) != std::end(kRatios) ? ratio : kRatios[0];
}

void GameLogic::saveBetRatio(int ratio) {
  KeyValueStore::setNumber(kRatioKey, ratio);
}

std::array<int, 10> GameLogic::getHistoryWinBets() const {
  return kHistory.read();
}

void GameLogic::setHistoryWinBets(int lamp) const {
  if (!isLamp(lamp)) return;
  constexpr int kSmallest = 9;
  kHistory.add(getWinBetId(lamp) + (getSmallWinId(lamp) == lamp ? kSmallest : 0));
}

int GameLogic::getWinId() const {
  static const std::vector<Band> kBands = {
      {2, {3}},
      {6, {2}},
      {11, {7, 19, 15}},
      {21, {0, 12, 6, 18, 1, 13}},
      {41, {4, 10, 16, 22}},
      {91, {5, 8, 11, 14, 17, 20, 23}},
      {100, {9, 21}},
  };
  int drawn = Random::below(100);
  auto band = std::find_if(kBands.begin(), kBands.end(), [&](const Band& b) { return drawn < b.below; });
  return oneOf(band->lamps);
}

int GameLogic::getFinalWinId(int lamp, const Bets& bets) const {
  constexpr int kTries = 200;
  if (units(bets) == 0) return lamp;
  for (int tries = 0; tries < kTries; ++tries) {
    if (isLuckLamp(lamp) || payFruit(getGeneralWinGold(lamp, bets))) return lamp;
    lamp = getWinId();
  }
  kBigPool.take(getGeneralWinGold(lamp, bets));
  return lamp;
}

LuckKind GameLogic::getLuckId() const {
  return Random::below(100) > 49 ? LuckKind(kThreeTens + Random::below(5)) : kMiss;
}

LuckKind GameLogic::getFinalLuckId(LuckKind kind, const std::vector<int>& lit, const Bets& bets) const {
  if (units(bets) == 0) return kind;
  return kLuckPool.pay(getWinGold(lit, bets)) ? kind : kMiss;
}

std::vector<int> GameLogic::drawLit(LuckKind kind) {
  switch (kind) {
    case kThreeTens:
      return {oneOf({0, 12}), oneOf({1, 13}), oneOf({6, 18})};
    case kFourFives:
      return {4, 10, 16, 22};
    case kThreeTwenties:
      return {7, 15, 19};
    case kTrain: {
      int start = Random::below(kLamps);
      if (isLuckLamp(start)) ++start;
      return getTrainArray(start, 3 + Random::below(4));
    }
    case kGun: {
      size_t count = 3 + Random::below(4);
      std::vector<int> lamps;
      while (lamps.size() < count) {
        int lamp = Random::below(kLamps);
        if (!isLuckLamp(lamp) && std::find(lamps.begin(), lamps.end(), lamp) == lamps.end())
          lamps.push_back(lamp);
      }
      return lamps;
    }
    default:
      return {};
  }
}

std::vector<int> GameLogic::getTrainArray(int start, int count) {
  std::vector<int> train(count);
  for (int k = 0; k < count; ++k) train[k] = (start - k + kLamps) % kLamps;
  return train;
}

int64_t GameLogic::getGeneralWinGold(int lamp, const Bets& bets) const {
  return getEveryBoxSingleGold(lamp, bets) * getBetRatio();
}

int64_t GameLogic::getWinGold(const std::vector<int>& lit, const Bets& bets) const {
  return getGunSingleGold(lit, bets) * getBetRatio();
}

int GameLogic::getWinPoint(int64_t amount, GUESS_TYPE side) const {
  constexpr int kHalf = kPoints / 2;
  int point = 1 + Random::below(kPoints);
  if (!getPointResult(point, side) || kGuessPool.pay(amount)) return point;
  return 1 + Random::below(kHalf) + (side == kSmall ? kHalf : 0);
}

bool GameLogic::getPointResult(int point, GUESS_TYPE side) {
  return side == (point > kPoints / 2 ? kBig : kSmall);
}

void GameLogic::reSetBetScore(int64_t amount) const {
  kSmallPool.feed(amount, 0.35f);
  kBigPool.feed(amount, 0.40f);
  kGuessPool.feed(amount, 0.02f);
  kLuckPool.feed(amount, 0.13f);
}

// Nothing in the game calls this.
void GameLogic::reSetCompareScore(int64_t amount) const {
  kSmallPool.feed(amount, 0.1f);
  kBigPool.feed(amount, 0.1f);
  kGuessPool.feed(amount, 0.6f);
  kLuckPool.feed(amount, 0.2f);
}

int64_t GameLogic::getEveryBoxSingleGold(int lamp, const Bets& bets) {
  return isLuckLamp(lamp) || getWinBetId(lamp) < 0 ? 0
                                                   : int64_t{bets[getWinBetId(lamp)]} * getWinMultiple(lamp);
}

int64_t GameLogic::getGunSingleGold(const std::vector<int>& lamps, const Bets& bets) {
  int64_t units = 0;
  for (int lamp : lamps) units += getEveryBoxSingleGold(lamp, bets);
  return units;
}

}  // namespace Fruit
