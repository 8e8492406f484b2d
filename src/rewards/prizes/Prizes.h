#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

// The one place that gives. Who grants something, always the handler of a request, gives the very list that
// the prize pop-up will show, so that what is shown is what one gets:
//
//   SeaPrizes won = {{kGoldPrize, 500}, {kSkillPackPrize, 3}};
//   Prizes::give(won);
//   tell(EggAnswer{won});
//
// Gems and medal points are no prizes: their handlers add them.
namespace Prizes {

// Every screen shows it at once.
void give(const SeaPrizes& prizes);
// For what a wheel or an egg has still to reveal: it is the player's from now on, but the gold on the screen
// follows only with the pop-up.
void giveQuietly(const SeaPrizes& prizes);

// Into a list that will be given: prizes of one kind become one.
void add(SeaPrizes& prizes, const SeaPrizeInfo& prize);
// Whether it is a cannon that the player has: a second one would be nothing.
bool isOwnedCannon(const SeaPrizeInfo& prize);

}  // namespace Prizes
