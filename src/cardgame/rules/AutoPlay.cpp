// What is led for a player who is absent, and what a finger that is drawn over the hand picks up.

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/rules/CardsByGrade.h"

namespace KVCardGame {
namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

CARDGROUPS oneGroup(const CARDLIST& cards) {
  return {rules.getCardStyle(cards), {rules.getSortByStyleCards(cards)}};
}

// All cards but the bombs, if they make a triple run and what it carries. Otherwise the triple of grade
// `bottom`, with the lowest single card or pair that it can carry.
CARDLIST leadTriples(const CARDLIST& hand, int bottom) {
  CARDLIST rest = rules.getRemainCards(hand, rules.getAllBombCards(hand).pCards());
  CardsByGrade held(rest);
  int length = held.lengthUpwards(bottom, 3);
  if (length >= 2) {
    CARDSTYLE style = rules.getCardStyle(rest);
    if (style == CARDSTYLE::TripleRun || style == CARDSTYLE::TripleRunWithSingles ||
        style == CARDSTYLE::TripleRunWithPairs) {
      return rest;
    }
  }
  CARDLIST triple = held.take(bottom, 3);
  std::vector<CARDLIST> kickers = held.exactly(1);
  if (kickers.empty()) kickers = held.exactly(2);
  if (!kickers.empty()) triple.insert(triple.end(), kickers[0].begin(), kickers[0].end());
  return triple;
}

// All cards from grade `bottom` up, if they make one play. When a four carries the others, the hand's lowest
// four takes its place.
CARDLIST leadAllFrom(const CardsByGrade& held, int bottom) {
  CARDLIST cards;
  for (int grade = bottom; grade <= kGradeBigJoker; ++grade) {
    CARDLIST more = held.take(grade, 4);
    cards.insert(cards.end(), more.begin(), more.end());
  }
  CARDSTYLE style = rules.getCardStyle(cards);
  if (style == CARDSTYLE::None) return {};
  cards = rules.getSortByStyleCards(cards);
  bool carriedByFour = style == CARDSTYLE::FourWithTwo || style == CARDSTYLE::FourWithTwoPairs;
  std::vector<CARDLIST> fours = held.exactly(4);
  if (carriedByFour && rules.getCardGrade(fours[0][0]) < bottom) {
    std::copy(fours[0].begin(), fours[0].end(), cards.begin());
  }
  return cards;
}

}  // namespace

CARDGROUPS CardGameLogic::DepositOutCard(const CARDLIST& hand) const {
  if (hand.empty()) return {};
  if (getCardStyle(hand) != CARDSTYLE::None) return oneGroup(hand);
  CARDLIST withoutRocket = getRemainCards(hand, {kSmallJoker, kBigJoker});
  if (withoutRocket.size() + 2 == hand.size() && getCardStyle(withoutRocket) != CARDSTYLE::None) {
    return oneGroup(withoutRocket);
  }
  CardsByGrade held(hand);
  CARDGROUPS bombs = getAllBombCards(hand);
  if (bombs.iCount() == static_cast<int>(hand.size())) return oneGroup(bombs.groups.back());

  int lowest = kLowestGrade;
  while (held.count(lowest) == 0 || held.count(lowest) == 4) ++lowest;
  CARDLIST rest = leadAllFrom(held, lowest);
  if (!rest.empty()) return oneGroup(rest);
  int width = held.count(lowest);
  if (width == 3) return oneGroup(leadTriples(hand, lowest));
  int length = held.lengthUpwards(lowest, width);
  int shortest = width == 2 ? 3 : 5;
  if (length < shortest) length = 1;
  return oneGroup(held.takeRun(lowest + length - 1, length, width));
}

CARDGROUPS CardGameLogic::PromptSelectLineCard(const CARDLIST& selected) const {
  if (selected.size() < 5) return {};
  CARDSTYLE style = getCardStyle(selected);
  if (style != CARDSTYLE::None) return {style, {selected}};
  CardsByGrade held(selected);
  constexpr int kShortest[] = {5, 3, 2};  // for a straight, a pair run and a triple run
  for (int width = 1; width <= 3; ++width) {
    for (int top = kGradeAce; top >= kLowestGrade; --top) {
      int length = held.lengthDownwards(top, width);
      if (length >= kShortest[width - 1]) return oneGroup(held.takeRun(top, length, width));
    }
  }
  return {};
}

bool CardGameLogic::shortenWaitTime(CARDSTYLE standing, int standingSeat, int seat,
                                    const CARDLIST& hand) const {
  bool leads = standingSeat == -1 || standingSeat == seat;
  if (leads) return getCardStyle(hand) != CARDSTYLE::None && (seat != 0 || hand.size() == 1);
  return standing == CARDSTYLE::Rocket || (hand.size() == 1 && standing != CARDSTYLE::Single);
}

}  // namespace KVCardGame
