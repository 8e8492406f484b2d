#pragma once

// Gold for nothing, as the game server pays it: relief for who has run out, the timed bags, the next-day
// purse, and the prizes for watching a film.
namespace FreeGold {

void registerFeature();

}  // namespace FreeGold
