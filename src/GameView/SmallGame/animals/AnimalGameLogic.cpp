#include "GameView/SmallGame/animals/AnimalGameLogic.h"

#include <algorithm>
#include <numeric>
#include <span>
#include <string>

#include "GameView/SmallGame/PayoutPool.h"
#include "engine/base/Random.h"
#include "engine/files/KeyValueStore.h"
#include "server/PanStatisticsHelper.h"

using engine::KeyValueStore;
using engine::Random;

namespace {

constexpr std::array<int, AnimalGameLogic::kAreas> animalBetMultiple = {12, 8, 8, 6, 2,  12,
                                                                        8,  8, 6, 2, 24, 100};
constexpr int64_t kAreaLimit = 1000000;

// The lamps of each result.
const std::array<std::vector<int>, kAnimalTypes> kLamps = {{
    {1, 2, 3},
    {26, 27},
    {23, 24},
    {19, 20, 21},
    {},
    {5, 6, 7},
    {9, 10},
    {12, 13},
    {15, 16, 17},
    {},
    {0, 8, 14, 22},
    {4, 18},
    {11},
    {25},
}};

// One pool each for common animals, for the eagle and the lion, for the sharks, and for the two special
// lamps. The last one also pays when another can't.
constexpr std::array<PayoutPool, 4> kPools = {{
    {"AnimalLibraryScore0", 20000},
    {"AnimalLibraryScore1", 80000},
    {"AnimalLibraryScore2", 500000},
    {"AnimalLibraryScore3", 80000},
}};
enum Pool : int { kCommon, kProud, kSharks, kReserve };

const char* const kRoundsKey = "AnimalBetTime";
const char* const kSharkGiven = "AnimalBetPrize0";
const char* const kLaterGifts[] = {"AnimalBetPrize1", "AnimalBetPrize2"};  // saved, but not used

std::string recordKey(int index) {
  return "AnimalWinInfo_" + std::to_string(index);
}

// A random number draws the first result whose `below` is higher.
struct Chance {
  int below;
  animalWinType type;
  int pool;
};
constexpr Chance kWithoutStake[] = {
    // of 100
    {8, kRabbit, kCommon},       {16, kSwallow, kCommon},   {26, kMonkey, kCommon},  {36, kPanda, kCommon},
    {46, kPigeon, kCommon},      {56, kPeacock, kCommon},   {66, kLion, kCommon},    {76, kEagle, kCommon},
    {83, kSilverShark, kCommon}, {88, kGoldShark, kCommon}, {92, kTakeAll, kCommon}, {100, kPayAll, kCommon},
};
constexpr Chance kWithStake[] = {
    // of 10000
    {1569, kRabbit, kCommon},    {3138, kSwallow, kCommon},  {4315, kMonkey, kCommon},
    {5492, kPanda, kCommon},     {6669, kPigeon, kCommon},   {7846, kPeacock, kCommon},
    {8631, kLion, kProud},       {9416, kEagle, kProud},     {9808, kSilverShark, kSharks},
    {9902, kGoldShark, kSharks}, {9951, kTakeAll, kReserve}, {10000, kPayAll, kReserve},
};

const Chance& draw(std::span<const Chance> chances) {
  int drawn = Random::below(chances.back().below);
  return *std::find_if(chances.begin(), chances.end(), [drawn](const Chance& c) { return drawn < c.below; });
}

bool isResult(int type) {
  return type >= 0 && type < kAnimalTypes && type != kAllBirds && type != kAllBeasts;
}

animalWinType anyResult() {
  int type;
  do {
    type = Random::below(kAnimalTypes);
  } while (!isResult(type));
  return animalWinType(type);
}

}  // namespace

AnimalGameLogic* AnimalGameLogic::share() {
  static auto* only = new AnimalGameLogic;
  return only;
}

AnimalGameLogic::AnimalGameLogic() {
  load();
}

void AnimalGameLogic::load() {
  for (const PayoutPool& pool : kPools) {
    if (pool.gold() == 0) pool.set(pool.floor());
  }
  for (int i = 0; i < kRecords; ++i) {
    int type = KeyValueStore::number(recordKey(i));
    record_[i] = type != 0 && isResult(type) ? animalWinType(type) : anyResult();
  }
}

void AnimalGameLogic::save() const {
  for (int i = 0; i < kRecords; ++i) KeyValueStore::setNumber(recordKey(i), record_[i]);
  for (const char* gift : kLaterGifts) KeyValueStore::setFlag(gift, KeyValueStore::flag(gift));
}

bool AnimalGameLogic::getCanBetByAnimalID(int area, int64_t amount) const {
  return stakes_.at(area) + amount < kAreaLimit;
}

void AnimalGameLogic::betByAnimalID(int area, int64_t amount) {
  stakes_.at(area) += amount;
}

int64_t AnimalGameLogic::getBetScore() const {
  return std::accumulate(stakes_.begin(), stakes_.end(), int64_t{0});
}

AnimalGameLogic::Round AnimalGameLogic::play() {
  Draw drawn = getWinType();
  const std::vector<int>& lamps = kLamps[drawn.type];
  int64_t win = getWinScoreByWinType(drawn.type);
  Round round;
  round.type = drawn.type;
  round.lamp = lamps[Random::below(static_cast<int64_t>(lamps.size()))];
  round.stake = getBetScore();
  round.win = win * 95 / 100;
  setLibraryScore(drawn.pool, win);
  addRecord(drawn.type);
  till_.stake(round.stake, round.win);
  if (round.stake > 0) {
    KeyValueStore::setNumber(kRoundsKey, KeyValueStore::number(kRoundsKey) + 1);
    PanStatisticsHelper::share()->useFunction(kStatistics, win - round.stake);
  }
  return round;
}

AnimalGameLogic::Draw AnimalGameLogic::getWinType() {
  int64_t stake = getBetScore();
  if (giveShark()) return {kSilverShark, kSharks};
  if (stake == 0) return {draw(kWithoutStake).type, kCommon};

  constexpr int kFullReserve = 200000;
  int reserve = kPools[kReserve].gold();
  if (reserve >= kFullReserve && Random::below(10) == 0) {
    return {Random::below(2) == 0 ? kPayAll : kTakeAll, kReserve};
  }
  for (;;) {
    const Chance& drawn = draw(kWithStake);
    int64_t win = getWinScoreByWinType(drawn.type);
    if (win <= stake || win <= kPools[drawn.pool].gold() || win <= reserve) return {drawn.type, drawn.pool};
  }
}

bool AnimalGameLogic::giveShark() {
  constexpr int kMostStake = 2000;
  int64_t sharks = stakes_[kSilverShark];
  if (sharks < 1 || sharks > kMostStake || KeyValueStore::flag(kSharkGiven)) return false;
  int64_t win = getWinScoreByWinType(kSilverShark);
  if (win > getBetScore() && win > kPools[kSharks].gold() && win > kPools[kReserve].gold()) return false;
  KeyValueStore::setFlag(kSharkGiven, true);
  return true;
}

int64_t AnimalGameLogic::getWinScoreByWinType(animalWinType type) const {
  auto pays = [this](int area) { return stakes_[area] * animalBetMultiple[area]; };
  if (!isResult(type) || type == kTakeAll) return 0;
  if (type < kAllBirds) return pays(type) + pays(kAllBirds);
  if (type < kAllBeasts) return pays(type) + pays(kAllBeasts);
  if (type < kPayAll) return stakes_[kSilverShark] * animalBetMultiple[type];
  int64_t all = 0;
  for (int area = 0; area < kAreas; ++area) all += pays(area);
  return all;
}

int AnimalGameLogic::getLibraryScore(int pool) const {
  return pool >= 0 && pool < static_cast<int>(kPools.size()) ? kPools[pool].gold() : 0;
}

// All pools share what the house wins, less 4 %. What it loses comes out of `pool`, or out of the reserve
// when `pool` holds too little.
void AnimalGameLogic::setLibraryScore(int pool, int64_t win) const {
  int64_t stake = getBetScore();
  if (stake > win) {
    constexpr float kShares[] = {0.15f, 0.19f, 0.5f, 0.16f};
    auto won = static_cast<int64_t>(static_cast<float>(stake - win) * 0.96f);
    for (size_t i = 0; i < kPools.size(); ++i) kPools[i].feed(won, kShares[i]);
  } else {
    int64_t lost = win - stake;
    kPools[kPools[pool].gold() < lost ? int{kReserve} : pool].take(lost);
  }
}

void AnimalGameLogic::updateWinRecord() {
  addRecord(anyResult());
}

void AnimalGameLogic::addRecord(animalWinType type) {
  std::rotate(record_.begin(), record_.end() - 1, record_.end());
  record_[0] = type;
  save();
}
