#pragma once

#include "cardgame/rules/CardGameLogic.h"

// Nothing in the game calls this. It is for the planner: small questions about sets of cards, and ways to put
// them together.
namespace KVCardGame {

inline CARDLIST joined(CARDLIST cards, const CARDLIST& more) {
  cards.insert(cards.end(), more.begin(), more.end());
  return cards;
}

// The cards of the first or of the last `count` groups.
CARDLIST highestGroups(const CARDGROUPS& found, size_t count);
CARDLIST lowestGroups(const CARDGROUPS& found, size_t count);

// The grade by which a play is compared: that of its first card. 0 when there is none.
int keyGrade(const CARDLIST& play);
int highestGrade(const CARDLIST& cards);
int lowestGrade(const CARDLIST& cards);

// Whether the cards can be played together.
bool isSet(const CARDLIST& cards);
// The cards as one group; no group when there are no cards.
CARDGROUPS oneGroup(const CARDLIST& cards);

}  // namespace KVCardGame
