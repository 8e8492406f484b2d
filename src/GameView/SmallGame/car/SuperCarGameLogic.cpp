#include "GameView/SmallGame/car/SuperCarGameLogic.h"

#include <algorithm>
#include <numeric>
#include <vector>

#include "GameView/SmallGame/History.h"
#include "GameView/SmallGame/PayoutPool.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/KeyValueStore.h"
#include "server/PanStatisticsHelper.h"

namespace KVSuperCarGame {
namespace {

using engine::KeyValueStore;
using engine::Random;

constexpr int kFirstRare = 4;  // signs from here on pay 20 times
constexpr int kNoSign = 8;     // an entry in the record that shows no sign

// The signs on the track.
constexpr std::array<int, kLamps> kTrack = {3, 1, 4, 1, 3, 2, 0, 6, 0, 2, 3, 1, 5, 1, 3, 2, 0, 7, 0, 2};
constexpr std::array<int, kSigns> kPictures = {7, 6, 4, 5, 0, 1, 2, 3};

constexpr PayoutPool kCommonPool{"SCSCOREPOOL5", 20000};
constexpr PayoutPool kRarePool{"SCSCOREPOOL20", 100000};
constexpr PayoutPool kBigPool{"SCSCOREPOOLBIG", 1000000};

constexpr History<kRecords> kRecord{"SCRECORDBETS", kNoSign, kSigns};
const char* const kRatioKey = "SCRATIO";

bool isSign(int sign) {
  return sign >= 0 && sign < kSigns;
}

bool pay(int sign, int64_t win) {
  return (sign < kFirstRare ? kCommonPool : kRarePool).pay(win) || kBigPool.pay(win);
}

// Random gold, a multiple of 100 and less than 100 * `below`.
int64_t hundreds(int below) {
  return int64_t{Random::below(below)} * 100;
}

}  // namespace

SuperCarGameLogic* SuperCarGameLogic::sharedSuperCarGameLogic() {
  static auto* only = new SuperCarGameLogic;
  return only;
}

SuperCarGameLogic::Round SuperCarGameLogic::play(const Stakes& stakes) {
  Round round;
  round.sign = getResultId(stakes);
  round.lamp = getWinIndex(round.sign);
  round.stake = getBetScore(stakes);
  round.win = getFactWinScore(getWinScore(stakes, round.sign));
  addAllScorePool(stakes);
  setRecordWinBets(round.sign);
  till_.stake(round.stake, round.win);

  auto count = [](int sign, int64_t gold) {
    if (gold != 0) PanStatisticsHelper::share()->addScore(kStatistics + (sign < kFirstRare ? 0 : 1), gold);
  };
  for (int sign = 0; sign < kSigns; ++sign) count(sign, -stakes[sign]);
  count(round.sign, round.win);
  return round;
}

int SuperCarGameLogic::getWinIndex(int sign) const {
  std::vector<int> lamps;
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    if (kTrack[lamp] == sign) lamps.push_back(lamp);
  }
  if (lamps.size() < 2) return lamps.empty() ? -1 : lamps[0];
  return lamps[Random::below(static_cast<int64_t>(lamps.size()))];
}

int SuperCarGameLogic::getBetIndex(int lamp) {
  return lamp >= 0 && lamp < kLamps ? kTrack[lamp] : -1;
}

int SuperCarGameLogic::getBoxId() {
  return Random::below(kLamps);
}

std::string SuperCarGameLogic::getSignImgName(int lamp, bool unlit) {
  int sign = getBetIndex(lamp);
  if (!isSign(sign)) return "";
  return "SC_Sign" + std::to_string(kPictures[sign]) + (unlit ? "_N.png" : "_S.png");
}

std::string SuperCarGameLogic::getRecordImgName(int sign) {
  return isSign(sign) || sign == kNoSign ? "SC_Record_" + std::to_string(sign + 1) + ".png" : "";
}

int SuperCarGameLogic::getRatio() const {
  int ratio = KeyValueStore::number(kRatioKey);
  return getRatioLevel(ratio) > 0 ? ratio : kChips[0];
}

void SuperCarGameLogic::saveRatio(int ratio) {
  KeyValueStore::setNumber(kRatioKey, ratio);
}

int SuperCarGameLogic::getRatioLevel(int ratio) {
  auto chip = std::find(std::begin(kChips), std::end(kChips), ratio);
  return chip == std::end(kChips) ? 0 : 1 + static_cast<int>(chip - std::begin(kChips));
}

std::array<int, kRecords> SuperCarGameLogic::getRecordWinBets() const {
  return kRecord.read();
}

void SuperCarGameLogic::setRecordWinBets(int sign) const {
  if (isSign(sign) || sign == kNoSign) kRecord.add(sign);
}

Stakes SuperCarGameLogic::getTotalBet(const Stakes& own, const Stakes& previous) const {
  Stakes totals;
  for (int sign = 0; sign < kSigns; ++sign) {
    int64_t total = 1000 + hundreds(1000);
    if (total < previous[sign]) total = previous[sign] + hundreds(10000);
    if (total < own[sign]) total = own[sign] + hundreds(10000);
    totals[sign] = total;
  }
  return totals;
}

int SuperCarGameLogic::getPersonNumber() const {
  constexpr struct {
    int before, least;
  } kHours[] = {{3, 40}, {8, 20}, {13, 30}, {14, 70}, {19, 50}, {24, 90}};
  int hour = getSystemTime();
  auto now = std::find_if(std::begin(kHours), std::end(kHours), [&](auto h) { return hour < h.before; });
  return now->least + Random::below(31);
}

int SuperCarGameLogic::getSystemTime() {
  return engine::Clock::local(engine::Clock::now().seconds).tm_hour;
}

int SuperCarGameLogic::getResultId() const {
  return kTrack[Random::below(kLamps)];
}

int SuperCarGameLogic::getResultId(const Stakes& stakes) const {
  constexpr int kTries = 200;
  int sign = getResultId();
  int64_t win = getWinScore(stakes, sign);
  if (win <= 0 || pay(sign, win)) return sign;

  // Another sign is drawn only if there is one that would pay something, but less.
  bool cheaper = false;
  for (int other = 0; other < kSigns; ++other) {
    int64_t otherWin = getWinScore(stakes, other);
    cheaper |= otherWin > 0 && otherWin < win;
  }
  for (int tries = 0; cheaper && tries < kTries; ++tries) {
    sign = getResultId();
    win = getWinScore(stakes, sign);
    if (pay(sign, win)) return sign;
  }
  kBigPool.take(win);
  return sign;
}

int64_t SuperCarGameLogic::getWinScore(const Stakes& stakes, int sign) {
  return isSign(sign) ? stakes[sign] * (sign < kFirstRare ? 5 : 20) : 0;
}

int64_t SuperCarGameLogic::getBetScore(const Stakes& stakes) {
  return std::accumulate(stakes.begin(), stakes.end(), int64_t{0});
}

void SuperCarGameLogic::addAllScorePool(const Stakes& stakes) const {
  int64_t stake = getBetScore(stakes);
  int64_t net = stake - stake * 6 / 100;
  if (net < 1) return;
  auto share = [net](int percent) { return static_cast<int64_t>(net * percent / 100.0 + 0.5); };
  kCommonPool.add(share(22));
  kRarePool.add(share(62));
  kBigPool.add(share(16));
}

int SuperCarGameLogic::getScorePool_5() {
  return kCommonPool.gold();
}

int SuperCarGameLogic::getScorePool_20() {
  return kRarePool.gold();
}

int SuperCarGameLogic::getScorePool_Big() {
  return kBigPool.gold();
}

}  // namespace KVSuperCarGame
