// The timed bags, as the game server opens them.
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/freegold/timedbags/TimeRewards.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

constexpr int kBagUse = 1106;  // in the usage counters

void open(const TimedBagRequest& request) {
  SeaPrizes prizes = times(request.film == 1 ? 2 : 1, TimeBagHelper::share()->prizes());
  int32_t gold = static_cast<int32_t>(goldIn(prizes));
  if (gold == 0) return;  // today's bags are all taken
  TimeBagHelper::share()->SaveGetBagTimes();
  Prizes::give(prizes);
  PanStatisticsHelper::share()->useFunction(kBagUse, gold);
  tell(TimedBagAnswer{gold});
  MedalLevelHelper::share()->checkMedal(Medal::kTimedBag, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kTimedBag, 1);
}

}  // namespace

void TimeBagHelper::registerFeature() {
  Requests::lobby().answer<TimedBagRequest>(open);
  DialogWords::open("TimeRewards", &TimeRewards::SetRemainTime);
}
