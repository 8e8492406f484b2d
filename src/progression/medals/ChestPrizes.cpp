#include "progression/medals/ChestPrizes.h"

#include "progression/medals/MedalLevelHelper.h"
#include "server/ServerConfig.h"

SeaPrizes chestPrizes(int chest) {
  constexpr int32_t kKinds[MedalLevelHelper::kChests][2] = {
      {kRaffleTicketPrize, kGoldHeapPrize},
      {kSkillPackPrize, kGoldHeapPrize},
      {kFirstRodPrize, kGoldHeapPrize},
      {kRaffleTicketPrize, kGoldHeapPrize},
      {kFirstYachtPartPrize, kFirstYachtPartPrize + 1},
      {kFirstDrillPrize + 2, kHourGlassPrize},
  };
  if (chest < 0 || chest >= MedalLevelHelper::kChests) return {};
  const auto& counts = ServerConfig::share()->GetScoreCfg().iTodayGetNewProp;
  return {{kKinds[chest][0], counts[2 * chest]}, {kKinds[chest][1], counts[2 * chest + 1]}};
}
