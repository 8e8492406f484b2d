// Nothing in the game calls this: what else one can count on the fruit ring, the lamps of each slot and the
// slots without a bet.

#include <algorithm>

#include "GameView/SmallGame/fruit/GameLogic.h"
#include "engine/base/Random.h"

using engine::Random;

namespace Fruit {

std::vector<int> GameLogic::getEveryBoxIds(int slot) {
  std::vector<int> lamps;
  for (int lamp = 0; slot < kSlots && lamp < kLamps; ++lamp) {
    if (getWinBetId(lamp) == slot) lamps.push_back(lamp);
  }
  return lamps;
}

int GameLogic::getEveryBoxCount(int slot) {
  return static_cast<int>(getEveryBoxIds(slot).size());
}

std::string GameLogic::getEffectName(int lamp) {
  constexpr const char* kNames[] = {"w4", "w1", "w5", "w2", "w6", "w8", "w7", "w3", "bswin"};
  int slot = getWinBetId(lamp);
  return std::string("sounds/") + (slot < 0 ? "chidiao" : kNames[slot]) + ".mp3";
}

int64_t GameLogic::getTrainSingleGold(int start, int count, const Bets& bets) {
  return getGunSingleGold(getTrainArray(start, count), bets);
}

int64_t GameLogic::getAllBoxSingleGold(const Bets& bets) {
  return getTrainSingleGold(0, kLamps, bets);
}

std::vector<int> GameLogic::getNoBetIds(const Bets& bets) {
  std::vector<int> slots;
  for (int slot = 0; slot < kSlots; ++slot) {
    if (bets[slot] == 0) slots.push_back(slot);
  }
  return slots;
}

int GameLogic::getNoBetCount(const Bets& bets) {
  return static_cast<int>(getNoBetIds(bets).size());
}

int GameLogic::getMaxTimeCount(const Bets& bets) {
  return static_cast<int>(std::count(bets.begin(), bets.end(), kMostUnits));
}

std::vector<int> GameLogic::getAllNoBetBoxIds(const std::vector<int>& slots) {
  std::vector<int> all;
  for (int slot : slots) {
    std::vector<int> lamps = getEveryBoxIds(slot);
    all.insert(all.end(), lamps.begin(), lamps.end());
  }
  std::sort(all.begin(), all.end());
  return all;
}

int GameLogic::getAllNoBetBoxCount(const std::vector<int>& slots) {
  return static_cast<int>(getAllNoBetBoxIds(slots).size());
}

int GameLogic::getCoveyBoxId(const std::vector<int>& lamps) {
  return lamps[Random::below(static_cast<int64_t>(lamps.size()))];
}

int GameLogic::getFinalBoxId(const Bets& bets) {
  std::vector<int> lamps = getAllNoBetBoxIds(getNoBetIds(bets));
  return getCoveyBoxId(lamps.empty() ? std::vector{21, 9} : lamps);
}

int GameLogic::getOnLineCounts() {
  return 5 + Random::below(101);
}

}  // namespace Fruit
