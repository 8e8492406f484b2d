// Nothing in the game calls this: what a hand weighs, and other ways to tell a computer player its cards. It
// is for players who would rather compare hands than count their plays.

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {
namespace {

// By value, from the 3 to the big joker: of a card among others, and of one that is to win by itself.
constexpr int kCardWeights[] = {3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 20, 30};
constexpr int kStrengths[] = {10, 20, 30, 40, 50, 70, 90, 110, 140, 170, 200, 240, 290, 350, 450};

int valueOf(int number) {
  return number == 2 ? kGradeTwo : number == 1 ? kGradeAce : number;
}

// The average weight of a card.
int average(const std::array<int, CCardRecord::kValues>& cards, const int* weights) {
  int sum = 0;
  int count = 0;
  for (int value = CCardRecord::kLowest; value < CCardRecord::kValues; ++value) {
    sum += cards[value] * weights[value - CCardRecord::kLowest];
    count += cards[value];
  }
  return count == 0 ? 0 : sum / count;
}

}  // namespace

void CPlayerCard::SetPoker(const std::vector<int>& values) {
  cards_.clear();
  hand_ = {};
  for (int number : values) ++hand_[valueOf(number)];
  known_ = hand_;
  bottom_ = {};
  CalMinHandCounter();
  bid_ = ToBid();
}

void CPlayerCard::SetLord(const std::vector<int>& values) {
  for (int number : values) {
    ++hand_[valueOf(number)];
    ++known_[valueOf(number)];
  }
  CalMinHandCounter();
}

void CPlayerCard::SetLordPlus(CPoker& deck, int seat) {
  SetPoker(deck, seat);
  SetLord(deck);
}

void CPlayerCard::SetLordPlus(const std::vector<int>& values) {
  SetPoker(values);
}

void CPlayerCard::SaveCardRecord(const CCard& card) {
  SaveCardRecord(valueOf(card.number));
}

int CPlayerCard::countOf(CCardType::Type type) const {
  int count = 0;
  for (const CCardType& combination : combinations_) count += combination.type == type;
  return count;
}

int CPlayerCard::weightOf(CCardType::Type type) const {
  Held cards{};
  for (const CCardType& combination : combinations_) {
    if (combination.type != type) continue;
    for (int value : combination.values()) ++cards[value];
  }
  return average(cards, kCardWeights);
}

int CPlayerCard::ReturnBombMissleValue() const {
  Held cards{};
  for (const CCardType& combination : combinations_)
    cards[combination.start] += combination.type == CCardType::kBomb;
  if (holdsRocket()) ++cards[CCard::kBigJoker];
  return average(cards, kStrengths);
}

int CPlayerCard::ReturnBreakStraightValue() const {
  Held cards{};
  for (int value = 0; value < CCardRecord::kValues; ++value)
    cards[value] = singles_[value] + 2 * pairs_[value];
  return average(cards, kCardWeights);
}

int CPlayerCard::GetCardValue() const {
  return average(hand_.all(), kStrengths);
}

void CPlayerCard::GetOnePairCardValue(int& singles, int& pairs) const {
  singles = average(singles_, kCardWeights);
  pairs = average(pairs_, kCardWeights);
}

}  // namespace KVCardGame
