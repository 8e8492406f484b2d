#include "cardgame/computer/CPoker.h"

#include <utility>

#include "engine/base/Random.h"

namespace KVCardGame {

CPoker::CPoker() {
  sort();
}

void CPoker::sort() {
  constexpr int kSuitSize = 13;
  for (int place = 0; place < kSize; ++place) {
    int rank = place % kSuitSize;
    cards_[place] = {place / kSuitSize, rank == 0 ? CCard::kAce : rank + 1, false};
  }
  cards_[kSize - 2] = {4, CCard::kSmallJoker, false};
  cards_[kSize - 1] = {5, CCard::kBigJoker, false};
}

void CPoker::Shuffle() {
  sort();
  for (CCard& card : cards_) std::swap(card, cards_[engine::Random::below(kSize)]);
}

}  // namespace KVCardGame
