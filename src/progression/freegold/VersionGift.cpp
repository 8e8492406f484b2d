#include "progression/freegold/VersionGift.h"

#include "net/download/UpdateVersionHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kGiftUse = 40300;  // in the usage counters

void take() {
  UpdateVersionHelper* version = UpdateVersionHelper::share();
  if (version->getUpdatePrizeState() != UpdateVersionHelper::kWaits) return tell(VersionGiftAnswer{});
  version->GetPrize();
  SeaPrizes prizes = VersionGift::prizes();
  Prizes::give(prizes);
  PanStatisticsHelper::share()->useFunction(kGiftUse, 1);
  tell(VersionGiftAnswer{prizes});
}

}  // namespace

SeaPrizes VersionGift::prizes() {
  if (UpdateVersionHelper::share()->getUpdatePrizeType() == 1)
    return {{kGoldPrize, 1666}, {kSkillPackPrize, 2}};
  return {{kGoldPrize, 666}, {kSkillPackPrize, 1}};
}

void VersionGift::registerFeature() {
  Requests::lobby().answer<VersionGiftRequest>(take);
}
