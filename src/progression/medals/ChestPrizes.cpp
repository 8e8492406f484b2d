#include "progression/medals/ChestPrizes.h"

#include "progression/medals/MedalLevelHelper.h"
#include "server/ServerConfig.h"

ChestPrizes chestPrizes(int chest) {
  constexpr int32_t kGold = 5;
  constexpr int32_t kKinds[MedalLevelHelper::kChests][2] = {{23, kGold}, {17, kGold}, {63, kGold},
                                                            {23, kGold}, {60, 61},    {28, 73}};
  if (chest < 0 || chest >= MedalLevelHelper::kChests) return {};
  const auto& counts = ServerConfig::share()->GetScoreCfg().iTodayGetNewProp;
  return {{{kKinds[chest][0], counts[2 * chest]}, {kKinds[chest][1], counts[2 * chest + 1]}}};
}
