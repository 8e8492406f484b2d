// The combinations that a computer player can play out of its split hand, each by itself.

#include <algorithm>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"

namespace KVCardGame {
namespace {

constexpr int kLow = CCardRecord::kLowest;

}  // namespace

bool CPlayerCard::put(Turn& turn, CCardType chosen) {
  chosen.maker = turn.play.maker;
  if (!PlayNeedCard(chosen, chosen.values(), turn.seats)) return false;
  turn.play = chosen;
  return true;
}

bool CPlayerCard::putSingle(Turn& turn, int value) {
  return put(turn, {.type = CCardType::kSingle, .start = value, .end = value});
}

bool CPlayerCard::putPair(Turn& turn, int value) {
  return put(turn, {.type = CCardType::kPair, .start = value, .end = value});
}

int CPlayerCard::lowest(const Held& held, int from, int to) const {
  for (int value = from; value <= to; ++value) {
    if (held[value] > 0) return value;
  }
  return 0;
}

int CPlayerCard::highest(const Held& held, int from, int to) const {
  for (int value = to; value >= from; --value) {
    if (held[value] > 0) return value;
  }
  return 0;
}

bool CPlayerCard::PlayCardBomb(Turn& turn) {
  for (const CCardType& bomb : combinations_) {
    if (bomb.type != CCardType::kBomb || bomb.start == kGradeTwo) continue;
    if (turn.play.type != CCardType::kBomb || bomb.start > turn.play.end) return put(turn, bomb);
  }
  return false;
}

bool CPlayerCard::PlayCardBombWith2(Turn& turn) {
  return hand_[kGradeTwo] == 4 && put(turn, {.type = CCardType::kBomb, .start = kGradeTwo, .end = kGradeTwo});
}

bool CPlayerCard::PlayCardMissile(Turn& turn) {
  return holdsRocket() && put(turn, {.type = CCardType::kRocket});
}

bool CPlayerCard::playAnyBomb(Turn& turn) {
  return PlayCardBomb(turn) || PlayCardBombWith2(turn) || PlayCardMissile(turn);
}

bool CPlayerCard::PlayCardSingleWithKing(Turn& turn) {
  return singles_[CCard::kBigJoker] > 0 && putSingle(turn, CCard::kBigJoker);
}

bool CPlayerCard::PlayCardSingleWithQueen(Turn& turn) {
  return singles_[CCard::kSmallJoker] > 0 && putSingle(turn, CCard::kSmallJoker);
}

bool CPlayerCard::PlayCardSingleWith2(Turn& turn) {
  return singles_[kGradeTwo] > 0 && putSingle(turn, kGradeTwo);
}

bool CPlayerCard::PlayCardPairWith2(Turn& turn) {
  return pairs_[kGradeTwo] > 0 && putPair(turn, kGradeTwo);
}

bool CPlayerCard::PlayCardTreeWith2(Turn& turn) {
  if (hand_[kGradeTwo] != 3) return false;
  CCardType twos = {.type = CCardType::kTriple, .start = kGradeTwo, .end = kGradeTwo};
  for (int value = kLow; value <= kGradeAce; ++value) {
    if (singles_[value] == 0 && pairs_[value] == 0) continue;
    twos.type = singles_[value] > 0 ? CCardType::kTripleWithOne : CCardType::kTripleWithPair;
    twos.kickers = {value};
    break;
  }
  return put(turn, twos);
}

bool CPlayerCard::PlayCardSingle(Turn& turn) {
  int value = lowest(singles_, kLow, kGradeAce);
  return value > 0 && putSingle(turn, value);
}

bool CPlayerCard::PlayCardSingleSecondSmall(Turn& turn) {
  int value = lowest(singles_, lowest(singles_, kLow, kGradeAce) + 1, kGradeAce);
  return value > 0 ? putSingle(turn, value) : PlayCardSingle(turn);
}

bool CPlayerCard::PlayCardSingleFromLarge(Turn& turn) {
  int value = highest(singles_, kLow, kGradeAce);
  return value > 0 && putSingle(turn, value);
}

bool CPlayerCard::PlayCardPair(Turn& turn) {
  int value = lowest(pairs_, kLow, kGradeAce);
  return value > 0 && putPair(turn, value);
}

bool CPlayerCard::PlayCardPairFromLarge(Turn& turn) {
  int value = highest(pairs_, kLow, kGradeAce);
  return value > 0 && putPair(turn, value);
}

bool CPlayerCard::PlayCardSingleOrPair(Turn& turn) {
  int single = lowest(singles_, kLow, kGradeAce);
  int pair = lowest(pairs_, kLow, kGradeAce);
  if (single > 0 && (pair == 0 || single < pair)) return putSingle(turn, single);
  return pair > 0 && putPair(turn, pair);
}

bool CPlayerCard::PlayCardForceSingle(Turn& turn) {
  for (int value = kLow; value <= kGradeAce; ++value) {
    if (hand_[value] >= 1 && hand_[value] <= 3) return putSingle(turn, value);
  }
  return false;
}

bool CPlayerCard::PlayCardFourOneOne(Turn& turn) {
  if (smallSingles_ < 2) return false;
  for (CCardType bomb : combinations_) {
    if (bomb.type != CCardType::kBomb || bomb.start == kGradeTwo) continue;
    bomb.type = CCardType::kFourWithTwo;
    bomb.kickers = lowestOf(singles_, 2);
    return put(turn, bomb);
  }
  return false;
}

std::vector<int> CPlayerCard::lowestOf(const Held& held, int count) const {
  std::vector<int> values;
  for (int value = kLow; value <= kGradeAce && static_cast<int>(values.size()) < count; ++value) {
    if (held[value] > 0) values.push_back(value);
  }
  return values;
}

std::vector<int> CPlayerCard::lowestLoose(int count) const {
  std::vector<int> values = lowestOf(singles_, count);
  std::vector<int> broken = lowestOf(pairs_, count - static_cast<int>(values.size()));
  values.insert(values.end(), broken.begin(), broken.end());
  return values;
}

void CPlayerCard::carry(CCardType& triples, std::vector<int> kickers, bool pairs) const {
  bool run = triples.length() > 1;
  if (pairs) {
    triples.type = run ? CCardType::kTripleRunWithPairs : CCardType::kTripleWithPair;
  } else {
    triples.type = run ? CCardType::kTripleRunWithSingles : CCardType::kTripleWithOne;
  }
  triples.kickers = std::move(kickers);
}

bool CPlayerCard::PlayAnyCardType(Turn& turn) {
  for (size_t slot = 0; slot < combinations_.size(); ++slot) {
    const CCardType& chosen = combinations_[slot];
    if (chosen.type == CCardType::kBomb || chosen.start == kGradeTwo) continue;
    if (loose() == 0 || chosen.start < 10 || (cardCount() < 12 && needed_ <= 3))
      return PlayAnyCardType(turn, slot, 1);
  }
  return false;
}

bool CPlayerCard::PlayAnyCardType(Turn& turn, size_t slot, int wings) {
  if (slot >= combinations_.size()) return false;
  CCardType chosen = combinations_[slot];
  if (chosen.type == CCardType::kBomb || chosen.start == kGradeTwo) return false;
  if (chosen.isTriples()) addWings(chosen, wings);
  // A rival with four cards could go out on a low triple that carries a card, so that triple goes alone.
  if (chosen.type == CCardType::kTripleWithOne && turn.rivals == 4 && cardCount() != 4 && chosen.end <= 9) {
    chosen.type = CCardType::kTriple;
    chosen.kickers.clear();
  }
  return put(turn, chosen);
}

// Adds what the triples can carry, if the hand has at least `wings` loose cards or pairs for each triple.
void CPlayerCard::addWings(CCardType& triples, int wings) const {
  int count = triples.length();
  int single = lowest(singles_, kLow, kGradeAce);
  int pair = lowest(pairs_, kLow, kGradeAce);
  bool enoughSingles = smallSingles_ >= count * wings;
  bool enoughPairs = smallPairs_ >= count * wings;
  bool pairsFirst = pair > 0 && (single == 0 || pair < single);
  if (enoughPairs && (pairsFirst || !enoughSingles)) {
    carry(triples, lowestOf(pairs_, count), true);
  } else if (enoughSingles) {
    carry(triples, lowestOf(singles_, count), false);
  } else if (loose() > 0 && loose() >= count * wings) {
    carry(triples, lowestLoose(count), false);
  } else if (loose() == 0 && combinations_.size() == 1) {
    carryBigCards(triples);
  }
  if (triples.type != CCardType::kTripleRun || count < 3 || loose() == 0 || loose() < count - 2) return;
  // The highest triple is broken: one card of it, or a pair, is carried by the others.
  bool pairs = smallSingles_ == 0;
  std::vector<int> kickers = pairs ? lowestOf(pairs_, count - 2) : lowestLoose(count - 2);
  kickers.insert(kickers.begin(), triples.end);
  --triples.end;
  carry(triples, kickers, pairs);
}

// The last triples carry the 2s and the jokers, if there is nothing else.
void CPlayerCard::carryBigCards(CCardType& triples) const {
  std::vector<int> kickers;
  for (int value = kGradeTwo; value < CCardRecord::kValues; ++value) {
    if (hand_[value] > 0 && static_cast<int>(kickers.size()) < triples.length()) kickers.push_back(value);
  }
  if (static_cast<int>(kickers.size()) < triples.length()) return;
  bool pairOfTwos = triples.length() == 1 && kickers[0] == kGradeTwo && hand_[kGradeTwo] >= 2;
  carry(triples, kickers, pairOfTwos);
}

}  // namespace KVCardGame
