#include "cardgame/computer/CPoker.h"

#include <utility>

#include "engine/base/Random.h"

namespace KVCardGame {

CPokerShuffleFunctionManage::CPokerShuffleFunctionManage()
    : slots_(kSlots, [](CPoker& deck) { deck.Shuffle(); }) {}

const CPokerShuffleFunctionManage& CPoker::shuffles() {
  static const CPokerShuffleFunctionManage all;
  return all;
}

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

std::array<uint8_t, CPoker::kSize> CPoker::GetCardArray() const {
  constexpr int kKindShift = 5;
  std::array<uint8_t, kSize> bytes;
  for (int place = 0; place < kSize; ++place) {
    const CCard& card = cards_[place];
    int number = card.number == CCard::kAce ? 1 : card.number;
    int kind = card.number < CCard::kSmallJoker ? card.kind : 0;
    bytes[place] = static_cast<uint8_t>(number | kind << kKindShift);
  }
  return bytes;
}

}  // namespace KVCardGame
