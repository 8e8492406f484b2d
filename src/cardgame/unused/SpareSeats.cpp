// Nothing in the game calls this: what else the computer players could be asked.
#include "cardgame/computer/AIDDZHelper.h"
#include "engine/base/Random.h"

namespace KVCardGame {

uint8_t AIDDZHelper::GetFirstDemandCard(int& place, int& seat) const {
  place = engine::Random::below(CPoker::kSize - 2);
  seat = place % static_cast<int>(seats_.size());
  return MakeAICardToChar(deck_[place]);
}

// Any character that isn't a hexadecimal digit counts as a 0.
int64_t AIDDZHelper::changeToTen(const std::string& digits) {
  constexpr size_t kMost = 15;
  int64_t value = 0;
  for (char c : digits.substr(0, kMost)) {
    int digit = c >= '0' && c <= '9'   ? c - '0'
                : c >= 'a' && c <= 'f' ? c - 'a' + 10
                : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                       : 0;
    value = value * 16 + digit;
  }
  return value;
}

int AIDDZHelper::GetAICardsLeftNum(int seat) const {
  return seat >= 0 && seat < static_cast<int>(seats_.size()) ? seats_[seat].cardCount() : 0;
}

int CCardRecord::GetTwoPair(CPlayerCard& player, int from, int to) {
  size_t before = player.combinations_.size();
  for (int low = from; low < to; ++low) {
    int high = low + 1;
    if (counts_[low] == 2 && counts_[high] == 2)
      lend(player, low, high, low - runBelow(low), high + runAbove(high));
  }
  return static_cast<int>(player.combinations_.size() - before);
}

bool CCardRecord::hasRun(int from, int to, int length, int cards) const {
  for (int value = from; value + length - 1 <= to; ++value) {
    if (stretch(value, to, cards) - value + 1 >= length) return true;
  }
  return false;
}

bool CPlayerCard::PlayCardSingleOrPairFromLarge(Turn& turn) {
  int single = highest(singles_, CCardRecord::kLowest, kGradeAce);
  int pair = highest(pairs_, CCardRecord::kLowest, kGradeAce);
  if (single > 0 && single > pair) return putSingle(turn, single);
  return pair > 0 && putPair(turn, pair);
}

}  // namespace KVCardGame
