#include "Evening.h"

// Each of these functions stands at the end of its own file.
using Begin = Pastime*(Life& life, double& earned);
Begin signIn, takeMedals, takeFirstWeeksPrizes, visitEvents, digWithVouchers, sailYachts, throwDice,
    fishInStages, playMatch, huntBosses, playCards, visitCasino, buyGold, watchAdverts, openTimedBags,
    openRedBags, watchForGiftFish, makeWishes, scratchCards, takeRelief;

const std::vector<Evening>& Evening::list() {
  static const std::vector<Evening> all = {
      {"adverts", watchAdverts},
      {"sign-in", signIn},
      {"medals", takeMedals},
      {"first week", takeFirstWeeksPrizes},
      {"events", visitEvents},
      {"drills", digWithVouchers},
      {"yachts", sailYachts},
      {"dice board", throwDice},
      {"stages", fishInStages},
      {"matches", playMatch},
      {"bosses", huntBosses},
      {"cards", playCards},
      {"casino", visitCasino},
      {"purchases", buyGold},
      {"timed bags", openTimedBags},
      {"red bags", openRedBags},
      {"advert fish", watchForGiftFish},
      {"wishes", makeWishes},
      {"scratch cards", scratchCards},
      {"relief", takeRelief},
  };
  return all;
}
