#include "cardgame/unused/CardSets.h"

#include <algorithm>

namespace KVCardGame {
namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

bool isLower(int a, int b) {
  return rules.getCardGrade(a) < rules.getCardGrade(b);
}

}  // namespace

CARDLIST highestGroups(const CARDGROUPS& found, size_t count) {
  CARDLIST cards;
  for (size_t i = 0; i < count; ++i) cards = joined(cards, found.groups[i]);
  return cards;
}

CARDLIST lowestGroups(const CARDGROUPS& found, size_t count) {
  CARDLIST cards;
  for (size_t i = found.groups.size() - count; i < found.groups.size(); ++i)
    cards = joined(cards, found.groups[i]);
  return cards;
}

int keyGrade(const CARDLIST& play) {
  return play.empty() ? 0 : rules.getCardGrade(play.front());
}

int highestGrade(const CARDLIST& cards) {
  return cards.empty() ? 0 : rules.getCardGrade(*std::max_element(cards.begin(), cards.end(), isLower));
}

int lowestGrade(const CARDLIST& cards) {
  return cards.empty() ? 0 : rules.getCardGrade(*std::min_element(cards.begin(), cards.end(), isLower));
}

bool isSet(const CARDLIST& cards) {
  return rules.getCardStyle(cards) != CARDSTYLE::None;
}

CARDGROUPS oneGroup(const CARDLIST& cards) {
  return cards.empty() ? CARDGROUPS() : CARDGROUPS{rules.getCardStyle(cards), {cards}};
}

}  // namespace KVCardGame
