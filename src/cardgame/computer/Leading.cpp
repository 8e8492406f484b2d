// How a computer player chooses what to lead.

#include <algorithm>

#include "cardgame/computer/CPlayerCard.h"
#include "cardgame/rules/Cards.h"
#include "engine/base/Random.h"

namespace KVCardGame {
namespace {

constexpr int kLow = CCardRecord::kLowest;
constexpr int kJack = 11;

bool chance(int percent) {
  return engine::Random::below(100) < percent;
}

bool isOfTwos(const CCardType& combination) {
  return combination.start == kGradeTwo;
}

}  // namespace

bool CPlayerCard::lead(Turn& turn) {
  if (IsAllBomb() && playAnyBomb(turn)) return true;
  if (leadForLastCards(turn)) return true;
  if (needed_ <= 4 && leadToGoOut(turn)) return true;
  return leadFromFullHand(turn);
}

// What to lead when somebody has only a card or two left.
bool CPlayerCard::leadForLastCards(Turn& turn) {
  if (role_ == kLandlord && turn.rivals == 1 && cardCount() >= 3 && singleCount_ >= 3 && !holdsRocket() &&
      PlayCardSingleSecondSmall(turn)) {
    return true;
  }
  if (role_ == kAfterLandlord && turn.partner == 1) {
    if (loose() > 1) {
      if (PlayCardMissile(turn)) return true;
      if (knowsBothJokers() && (PlayCardBomb(turn) || PlayCardBombWith2(turn))) return true;
    }
    if (holdsLowCard() && PlayCardForceSingle(turn)) return true;
  }
  if (turn.rivals == 1) return leadAgainstOneCard(turn);
  if (role_ != kLandlord && turn.rivals == 2 && leadToSpoilTwoCards(turn)) return true;
  int joker = highest(singles_, CCard::kSmallJoker, CCard::kBigJoker);
  if (cardCount() == 2 && singleCount_ == 2 && joker > 0) {
    return putSingle(turn, lowest(singles_, kLow, joker));  // keeps the joker, which beats most answers
  }
  return turn.rivals == 2 && leadAgainstTwoCards(turn);
}

// The rival has one card left: leads anything but a single card, or else a high one.
bool CPlayerCard::leadAgainstOneCard(Turn& turn) {
  if (loose() < 2 && (playAnyBomb(turn) || PlayAnyCardType(turn) || PlayCardFourOneOne(turn))) return true;
  if (holdsRocket() && ReturnRealOneCardCounter() > 1 &&
      (PlayCardSingleWith2(turn) || PlayCardSingleFromLarge(turn))) {
    return true;
  }
  if (needed_ <= 2 && leadStrongSingle(turn)) return true;
  return PlayCardPair(turn) || PlayAnyCardType(turn) || PlayCardFourOneOne(turn) || PlayCardPairWith2(turn) ||
         PlayCardTreeWith2(turn) || PlayCardSingleWithQueen(turn) || PlayCardSingleWithKing(turn) ||
         PlayCardSingleWith2(turn) || PlayCardSingleFromLarge(turn);
}

// A farmer leads what the landlord's two cards can't answer.
bool CPlayerCard::leadToSpoilTwoCards(Turn& turn) {
  if (PlayAnyCardType(turn)) return true;
  if (loose() < 2 && (PlayCardPairWith2(turn) || PlayCardTreeWith2(turn) || PlayCardSingleWith2(turn) ||
                      PlayCardMissile(turn) || PlayCardSingleWithKing(turn) ||
                      PlayCardSingleWithQueen(turn) || PlayCardBomb(turn) || PlayCardBombWith2(turn))) {
    return true;
  }
  // The landlord may still hold a joker from the bottom: then he has no pair.
  for (int joker : {CCard::kSmallJoker, CCard::kBigJoker}) {
    if (bottom_[joker] > 0 && !knows(joker) && PlayCardPair(turn)) return true;
  }
  return false;
}

bool CPlayerCard::leadAgainstTwoCards(Turn& turn) {
  if (needed_ == 2 && leadStrongSingle(turn)) return true;
  int strong = lowest(singles_, kJack, kGradeAce);
  if (strong > 0) return putSingle(turn, strong);
  if (PlayCardSingle(turn) || (cardCount() == 2 && PlayCardPair(turn))) return true;
  int pair = highest(pairs_, kLow, kGradeAce);
  if (pair > 0) return putSingle(turn, pair);
  return PlayCardSingleWithKing(turn) || PlayCardSingleWithQueen(turn) || PlayCardSingleWith2(turn);
}

// A single that nobody can beat.
bool CPlayerCard::leadStrongSingle(Turn& turn) {
  if (PlayCardSingleWithKing(turn)) return true;
  if (knows(CCard::kBigJoker) && PlayCardSingleWithQueen(turn)) return true;
  return knowsBothJokers() && PlayCardSingleWith2(turn);
}

// Up to four plays are left: first what is hardest to beat.
bool CPlayerCard::leadToGoOut(Turn& turn) {
  bool hasBomb =
      holdsRocket() || std::any_of(combinations_.begin(), combinations_.end(),
                                   [](const CCardType& bomb) { return bomb.type == CCardType::kBomb; });
  auto leadFirst = [&](auto fits) {
    for (size_t slot = 0; slot < combinations_.size(); ++slot) {
      if (!isOfTwos(combinations_[slot]) && fits(combinations_[slot]) && PlayAnyCardType(turn, slot, 1))
        return true;
    }
    return false;
  };
  auto isTripleRun = [](const CCardType& run) { return run.type == CCardType::kTripleRun; };
  if (hasBomb) {
    auto isHighStraight = [](const CCardType& run) {
      return run.type == CCardType::kStraight && run.end == kGradeAce;
    };
    if (leadFirst(isHighStraight) || leadFirst(isTripleRun)) return true;
    if (knowsBothJokers() && hand_[kGradeTwo] < 4 &&
        (PlayCardTreeWith2(turn) || PlayCardPairWith2(turn) || PlayCardSingleWith2(turn))) {
      return true;
    }
  }
  if (needed_ == 3) {
    auto isTooLongForRivals = [&turn](const CCardType& combination) {
      int carried = combination.type == CCardType::kTriple;
      return combination.ReturnCardSize() + carried > turn.rivals;
    };
    if (leadFirst(isTripleRun) || leadFirst(isTooLongForRivals)) return true;
    if (hasBomb && PlayAnyCardType(turn)) return true;
    if (singleCount_ < pairCount_) {
      if (pairCount_ >= 2 && pairs_[kGradeAce] + pairs_[kGradeTwo] > 0 && PlayCardPair(turn)) return true;
    } else if (singleCount_ > 1 && hasMasterSingle() && PlayCardSingle(turn)) {
      return true;
    }
  }
  return needed_ <= 2 && leadNextToLast(turn);
}

bool CPlayerCard::hasMasterSingle() const {
  return singles_[CCard::kBigJoker] > 0 || (singles_[CCard::kSmallJoker] > 0 && knows(CCard::kBigJoker)) ||
         (singles_[kGradeTwo] > 0 && knowsBothJokers());
}

bool CPlayerCard::leadNextToLast(Turn& turn) {
  if (pairCount_ == 2 && pairs_[kGradeTwo] > 0 && known_[kGradeTwo] > 2 && PlayCardPair(turn)) return true;
  if (singleCount_ == 1 &&
      ((knowsBothJokers() && PlayCardTreeWith2(turn)) || PlayAnyCardType(turn) || PlayCardPair(turn))) {
    return true;
  }
  if (combinations_.size() == 2) {
    for (size_t slot = 0; slot < 2; ++slot) {
      if (combinations_[slot].type != CCardType::kTriple && PlayAnyCardType(turn, slot, 1)) return true;
    }
    if (PlayAnyCardType(turn)) return true;
  }
  if (PlayCardMissile(turn)) return true;
  for (size_t slot = 0; slot < combinations_.size(); ++slot) {
    if (combinations_[slot].type == CCardType::kTripleRun && PlayAnyCardType(turn, slot, 1)) return true;
  }
  if (PlayCardSingleWithKing(turn) || (knows(CCard::kBigJoker) && PlayCardSingleWithQueen(turn))) return true;
  if (knowsAJoker()) {
    if (PlayCardPairWith2(turn) || (knowsBothJokers() && PlayCardSingleWith2(turn)) ||
        PlayCardTreeWith2(turn))
      return true;
  }
  return (loose() == 1 && PlayCardTreeWith2(turn)) || PlayAnyCardType(turn) || PlayCardSingleOrPair(turn) ||
         PlayCardTreeWith2(turn) || PlayCardPairWith2(turn) || PlayCardSingleWith2(turn) ||
         PlayCardSingleWithQueen(turn) || playAnyBomb(turn);
}

bool CPlayerCard::leadFromFullHand(Turn& turn) {
  if (smallSingles_ == 1 && smallPairs_ == 1 && leadSingleOrPair(turn)) return true;
  if (role_ == kLandlord && cardCount() >= 15 && bigCards_ >= 2 && combinations_.size() >= 3 && chance(20) &&
      PlayAnyCardType(turn)) {
    return true;
  }
  if (leadMostFrequentType(turn)) return true;
  bool mayLeadCombination = true;
  if (role_ == kBeforeLandlord && bid_ <= 2) {
    if (loose() >= 4 && bid_ <= 1) mayLeadCombination = chance(bid_ == 1 ? 50 : 20);
    if (leadToBlock(turn)) return true;
  }
  if (smallSingles_ > 3) {
    int low = CalRealOneCardPlus() - singles_[kGradeTwo] - singles_[CCard::kSmallJoker] -
              singles_[CCard::kBigJoker];
    std::vector<int> values = lowestOf(singles_, low);
    if (low > 3 && static_cast<int>(values.size()) == low && values.back() <= 10 && chance(90)) {
      return putSingle(turn, values.back());
    }
  }
  if (smallPairs_ >= 3 && chance(70) && PlayCardPair(turn)) return true;
  if (mayLeadCombination && PlayAnyCardType(turn)) return true;
  return PlayCardSingleOrPair(turn) || PlayAnyCardType(turn) || PlayCardTreeWith2(turn) ||
         PlayCardPairWith2(turn) || PlayCardSingleWith2(turn) ||
         (!holdsRocket() && PlayCardSingleWithQueen(turn)) ||
         (!holdsRocket() && PlayCardSingleWithKing(turn)) || playAnyBomb(turn);
}

// One loose card and one pair: the higher one of them is, the more likely it is led first.
bool CPlayerCard::leadSingleOrPair(Turn& turn) {
  constexpr int kChances[] = {50, 60, 70, 80};  // from the jack to the ace
  for (int value = kGradeAce; value >= kJack; --value) {
    if (singles_[value] == 0 && pairs_[value] == 0) continue;
    if (!chance(kChances[value - kJack])) break;
    return singles_[value] > 0 ? PlayCardSingleFromLarge(turn) : PlayCardPairFromLarge(turn);
  }
  return PlayCardSingleOrPair(turn);
}

// Of several combinations of one kind and length the low ones go, and the high ones get the lead back.
bool CPlayerCard::leadMostFrequentType(Turn& turn) {
  std::array<int, CCardType::kRocket + 1> shortest{};
  std::array<int, CCardType::kRocket + 1> count{};
  for (const CCardType& combination : combinations_) {
    int type = combination.type;
    if (type == CCardType::kBomb || isOfTwos(combination)) continue;
    if (count[type] > 0 && combination.length() == shortest[type]) {
      ++count[type];
      continue;
    }
    if (count[type] == 0 || combination.length() < shortest[type]) shortest[type] = combination.length();
    count[type] = 1;
  }
  auto most = std::max_element(count.begin(), count.end());
  if (*most < 2) return false;
  for (size_t slot = 0; slot < combinations_.size(); ++slot) {
    if (combinations_[slot].type == most - count.begin() && PlayAnyCardType(turn, slot, *most)) return true;
  }
  return false;
}

// The farmer before the landlord keeps the landlord from getting rid of low cards.
bool CPlayerCard::leadToBlock(Turn& turn) {
  int strong = lowest(singles_, 10, 13);
  if (strong > 0) return putSingle(turn, strong);
  int second = lowest(singles_, lowest(singles_, kLow, 9) + 1, 9);
  if (second > 0) return putSingle(turn, second);
  int pair = highest(pairs_, kLow, 6);
  return pair > 0 && putPair(turn, pair);
}

}  // namespace KVCardGame
