#pragma once

#include <functional>

#include "rewards/prizes/SeaPrizeInfo.h"

// The only place that gives prizes. The handler of a request gives the same list that the prize pop-up will
// show, so that the player gets what he sees:
//
//   SeaPrizes won = {{kGoldPrize, 500}, {kSkillPackPrize, 3}};
//   Prizes::give(won);
//   tell(EggAnswer{won});
//
// Gems and medal points are no prizes: their handlers add them.
namespace Prizes {

// Each kind of prize is kept by one feature, which says in registerFeature() how the player gets more of it:
//
//   Prizes::keep(kFirstRodPrize, 3, [](int rod, int count) { share()->AddFishingRod(rod, count); });
//
// `place` counts from the first of these kinds on.
using Add = std::function<void(int place, int count)>;
void keep(int32_t first, int kinds, const Add& add);

// Gives the prizes; all screens show the new gold at once.
void give(const SeaPrizes& prizes);
// For what a wheel or an egg has yet to reveal: the player owns it from now on, but the gold on the screen
// changes only with the pop-up.
void giveQuietly(const SeaPrizes& prizes);

// Adds a prize to a list; prizes of the same kind are merged.
void add(SeaPrizes& prizes, const SeaPrizeInfo& prize);

}  // namespace Prizes
