#include "activities/goldback/ActivityPayBackHelper.h"

#include "activities/calendar/Events.h"
#include "activities/goldback/ActivityPayBack.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/VipLevels.h"
#include "store/purchase/Purchases.h"

ActivityPayBackHelper* ActivityPayBackHelper::share() {
  static auto* event = new ActivityPayBackHelper;
  event->look();
  return event;
}

void ActivityPayBackHelper::registerFeature() {
  Events::add<ActivityPayBackHelper, ActivityPayBack>(event::kGoldBack);
  Requests::lobby().answer<PayBackRequest>([](const PayBackRequest& request) {
    constexpr int kFirstUse = 1640;
    if (!share()->take(request.step)) return;
    tell(PayBackAnswer{request.step});
    const SeaPrizeInfo& prize = share()->steps()[request.step].prize;
    PanStatisticsHelper::share()->useFunction(kFirstUse + request.step, static_cast<int>(prize.count));
  });
}

ActivityPayBackHelper::ActivityPayBackHelper()
    : LadderEvent(event::kGoldBack, "PayBack", "m_iMoney",
                  {{30, {kLastGoldPrize, 3000}},
                   {100, {kFirstYachtPartPrize + 2, 1}},
                   {500, {kLastGoldPrize, 63'000}},
                   {1000, {kFirstDrillPrize + 2, 1}},
                   {3000, {kFirstYachtPrize + 2, 1}},
                   {6000, {kLastGoldPrize, 1'063'000}},
                   {20'000, {kFirstCannonPrize + 2, 1}}}) {
  notice::Purchased.listen({this, &ActivityPayBackHelper::onPurchased});
}

void ActivityPayBackHelper::onPurchased(const Purchase& purchase) {
  if (PayId::isGoldOrSkills(purchase.payId)) share()->add(purchase.money * VipLevels::kGemsForMoney);
}
