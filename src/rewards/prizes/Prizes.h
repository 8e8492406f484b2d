#pragma once

#include <functional>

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

// Each kind has one keeper, who says in registerFeature() how the player gets more of it:
//
//   Prizes::keep(kFirstRodPrize, 3, [](int rod, int count) { share()->AddFishingRod(rod, count); });
//
// The place is counted from the first of these kinds on.
using Add = std::function<void(int place, int count)>;
void keep(int32_t first, int kinds, const Add& add);

// Every screen shows it at once.
void give(const SeaPrizes& prizes);
// For what a wheel or an egg has still to reveal: it is the player's from now on, but the gold on the screen
// follows only with the pop-up.
void giveQuietly(const SeaPrizes& prizes);

// Into a list that will be given: prizes of one kind become one.
void add(SeaPrizes& prizes, const SeaPrizeInfo& prize);

}  // namespace Prizes
