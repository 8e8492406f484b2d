#include "activities/shotspay/ActivityExpendBackHelper.h"

#include "activities/calendar/Events.h"
#include "activities/shotspay/ActivityExpendBack.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

ActivityExpendBackHelper* ActivityExpendBackHelper::share() {
  static auto* event = new ActivityExpendBackHelper;
  event->look();
  return event;
}

void ActivityExpendBackHelper::registerFeature() {
  Events::add<ActivityExpendBackHelper, ActivityExpendBack>(event::kShotsPay);
  Requests::lobby().answer<ExpendBackRequest>([](const ExpendBackRequest& request) {
    constexpr int kFirstUse = 1650;
    if (!share()->take(request.step)) return;
    tell(ExpendBackAnswer{request.step});
    const SeaPrizeInfo& prize = share()->steps()[request.step].prize;
    if (isGold(prize.type))
      PanStatisticsHelper::share()->useFunction(kFirstUse + request.step, static_cast<int>(prize.count));
  });
}

ActivityExpendBackHelper::ActivityExpendBackHelper()
    : LadderEvent(event::kShotsPay, "ExpendBack", "m_iExpendScore",
                  {{300'000, {kRaffleTicketPrize, 20}},
                   {1'000'000, {kFirstDrillPrize + 1, 1}},
                   {5'000'000, {kLastGoldPrize, 500'000}},
                   {10'000'000, {kFirstBoxBombPrize + 3, 1}},
                   {30'000'000, {kFirstDrillPrize + 3, 1}},
                   {98'000'000, {kFirstCannonPrize, 1}}}) {}
