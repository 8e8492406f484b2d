// What may be played together, and what beats what.

#include "cardgame/rules/CardGameLogic.h"

namespace KVCardGame {
namespace {

// Whether the cards are neighbouring grades, each held `width` times, and at least `shortest` of them. No run
// has a 2 or a joker.
bool isRun(const CARDLIST& cards, size_t width, size_t shortest) {
  if (cards.size() % width != 0 || cards.size() / width < shortest) return false;
  const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();
  std::vector<int> grades = rules.getAllCardGrades(rules.getSortByGradeDescCards(cards));
  if (grades.front() > kGradeAce) return false;
  for (size_t i = 0; i < grades.size(); ++i) {
    if (grades[i] != grades.front() - static_cast<int>(i / width)) return false;
  }
  return true;
}

// Whether all cards are of one grade.
bool isOfAKind(const CARDLIST& cards, size_t count) {
  return cards.size() == count && CardGameLogic::sharedCardGameLogic()->getOneGradeCount(cards) == 1;
}

// The triples of a run that carries as many single cards as it has triples; empty when the cards are no such
// play. One triple more than needed may lie above or below the run, and is carried then.
CARDLIST wingedTriples(const CARDLIST& cards) {
  const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();
  if (cards.size() < 8 || cards.size() % 4 != 0) return {};
  size_t length = cards.size() / 4;
  CARDGROUPS triples = rules.getAllThreeCards(cards);
  if (triples.groups.size() == length) {
    CARDLIST run = triples.pCards();
    return rules.isAircraft(run) ? run : CARDLIST();
  }
  if (triples.groups.size() != length + 1) return {};
  CARDGROUPS lower = triples;
  lower.groups.erase(lower.groups.begin());
  if (rules.isAircraft(lower.pCards())) return lower.pCards();
  triples.groups.pop_back();
  return rules.isAircraft(triples.pCards()) ? triples.pCards() : CARDLIST();
}

// The cards that count in a play that carries others: its triples or its four.
CARDLIST carriers(const CARDLIST& cards, CARDSTYLE style) {
  const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();
  switch (style) {
    case CARDSTYLE::TripleRunWithSingles:
      return wingedTriples(cards);
    case CARDSTYLE::TripleWithOne:
    case CARDSTYLE::TripleWithPair:
    case CARDSTYLE::TripleRunWithPairs:
      return rules.getAllThreeCards(cards).pCards();
    case CARDSTYLE::FourWithTwo:
    case CARDSTYLE::FourWithTwoPairs:
      return rules.getAllBombCards(cards).groups.back();  // a rocket that it carries comes first
    default:
      return {};
  }
}

}  // namespace

bool CardGameLogic::isSingle(const CARDLIST& cards) const {
  return cards.size() == 1;
}

bool CardGameLogic::isTwoPairs(const CARDLIST& cards) const {
  return isOfAKind(cards, 2);
}

bool CardGameLogic::isThree(const CARDLIST& cards) const {
  return isOfAKind(cards, 3);
}

bool CardGameLogic::isBomb(const CARDLIST& cards) const {
  return isOfAKind(cards, 4);
}

bool CardGameLogic::isFriedKing(const CARDLIST& cards) const {
  return cards.size() == 2 &&
         getCardGrade(cards[0]) + getCardGrade(cards[1]) == kGradeSmallJoker + kGradeBigJoker;
}

bool CardGameLogic::isThreeWithOne(const CARDLIST& cards) const {
  return cards.size() == 4 && getOneGradeCount(cards) == 2 && getAllThreeCards(cards).bFound();
}

bool CardGameLogic::isThreeWithTwo(const CARDLIST& cards) const {
  return cards.size() == 5 && getOneGradeCount(cards) == 2 && !getAllSingleCards(cards).bFound();
}

bool CardGameLogic::isSingleStraight(const CARDLIST& cards) const {
  return isRun(cards, 1, 5);
}

bool CardGameLogic::isDoubleStraight(const CARDLIST& cards) const {
  return isRun(cards, 2, 3);
}

bool CardGameLogic::isAircraft(const CARDLIST& cards) const {
  return isRun(cards, 3, 2);
}

bool CardGameLogic::isAircraftWithWings(const CARDLIST& cards) const {
  return !wingedTriples(cards).empty();
}

bool CardGameLogic::isAircraftWithDoubleWings(const CARDLIST& cards) const {
  if (cards.size() < 10 || cards.size() % 5 != 0) return false;
  size_t length = cards.size() / 5;
  CARDLIST triples = getAllThreeCards(cards).pCards();
  return triples.size() == 3 * length && isAircraft(triples) &&
         getAllDoubleCards(getRemainCards(cards, triples)).groups.size() == length;
}

bool CardGameLogic::isFourWithTwo(const CARDLIST& cards) const {
  if (cards.size() != 6 || getAllBombCount(cards) != 4) return false;
  return getAllSingleCards(cards).groups.size() == 2;
}

bool CardGameLogic::isFourWithTwoPairs(const CARDLIST& cards) const {
  if (cards.size() != 8 || getAllBombCards(cards).iCount() != 4) return false;
  return getAllDoubleCards(cards).groups.size() == 3;
}

CARDSTYLE CardGameLogic::getCardStyle(const CARDLIST& cards) const {
  switch (cards.size()) {
    case 0:
      return CARDSTYLE::None;
    case 1:
      return CARDSTYLE::Single;
    case 2:
      if (isTwoPairs(cards)) return CARDSTYLE::Pair;
      return isFriedKing(cards) ? CARDSTYLE::Rocket : CARDSTYLE::None;
    case 3:
      return isThree(cards) ? CARDSTYLE::Triple : CARDSTYLE::None;
    case 4:
      if (isThreeWithOne(cards)) return CARDSTYLE::TripleWithOne;
      return isBomb(cards) ? CARDSTYLE::Bomb : CARDSTYLE::None;
    case 5:
      if (isThreeWithTwo(cards)) return CARDSTYLE::TripleWithPair;
      return isSingleStraight(cards) ? CARDSTYLE::Straight : CARDSTYLE::None;
  }
  if (isSingleStraight(cards)) return CARDSTYLE::Straight;
  if (isDoubleStraight(cards)) return CARDSTYLE::PairRun;
  if (isAircraft(cards)) return CARDSTYLE::TripleRun;
  if (isAircraftWithWings(cards)) return CARDSTYLE::TripleRunWithSingles;
  if (isAircraftWithDoubleWings(cards)) return CARDSTYLE::TripleRunWithPairs;
  if (isFourWithTwo(cards)) return CARDSTYLE::FourWithTwo;
  return isFourWithTwoPairs(cards) ? CARDSTYLE::FourWithTwoPairs : CARDSTYLE::None;
}

CARDLIST CardGameLogic::getSortByStyleCards(const CARDLIST& cards) const {
  CARDSTYLE style = getCardStyle(cards);
  if (style == CARDSTYLE::None) return {};
  CARDLIST sorted = carriers(cards, style);
  CARDLIST carried = getSortByGradeDescCards(getRemainCards(cards, sorted));
  sorted.insert(sorted.end(), carried.begin(), carried.end());
  return sorted;
}

bool CardGameLogic::isCanPlayCard(const CARDLIST& previous, const CARDLIST& cards) const {
  CARDSTYLE style = getCardStyle(cards);
  if (style == CARDSTYLE::None || previous.empty()) return style != CARDSTYLE::None;
  CARDSTYLE toBeat = getCardStyle(previous);
  if (toBeat == CARDSTYLE::Rocket) return false;
  if (style == CARDSTYLE::Rocket) return true;
  if (style == CARDSTYLE::Bomb && toBeat != CARDSTYLE::Bomb) return true;
  return cards.size() == previous.size() && style == toBeat &&
         getCardGrade(getSortByStyleCards(cards)[0]) > getCardGrade(getSortByStyleCards(previous)[0]);
}

}  // namespace KVCardGame
