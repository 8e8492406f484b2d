// The next-day purse, as the game server pays it.
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kPurseUse = 1107;  // in the usage counters

void OnGetMorrowPursePrize() {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  if (!purse->IsGetMorrowPurseScore()) return;
  int32_t gold = purse->GetMorrowPurseScore();
  purse->RestMorrowPurse();
  Prizes::give({{kGoldPrize, gold}});
  PanStatisticsHelper::share()->useFunction(kPurseUse, gold);
  tell(MorrowPurseAnswer{gold});
  MedalLevelHelper::share()->checkMedal(Medal::kMorrowPurse, 1);
}

}  // namespace

void MorrowPurseHelper::registerFeature() {
  Requests::room().answer(GameRequest::CollectPurse, OnGetMorrowPursePrize);
}
