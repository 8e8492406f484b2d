#include "activities/festival/ActivityFestivalHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/festival/ActivityFestival.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/VipLevels.h"
#include "store/purchase/Purchases.h"

ActivityFestivalHelper* ActivityFestivalHelper::share() {
  static auto* event = new ActivityFestivalHelper;
  event->look();
  return event;
}

void ActivityFestivalHelper::registerFeature() {
  Events::add<ActivityFestivalHelper, ActivityFestival>(event::kFestival);
  Requests::lobby().answer<FestivalCoinsRequest>([](const FestivalCoinsRequest&) { share()->takeCoins(); });
  Requests::lobby().answer<FestivalRequest>(
      [](const FestivalRequest& request) { share()->exchange(request.offer); });
}

ActivityFestivalHelper::ActivityFestivalHelper()
    : DatedEvent(event::kFestival, "Festival", {{"m_lGetTime", &m_lGetTime}}),
      coins_(saved::kFestivalCoins, {{"m_iFestivalScore", &m_iFestivalScore}}) {
  coins_.load();
  notice::Purchased.listen({this, &ActivityFestivalHelper::onPurchased});
}

const ActivityFestivalHelper::Offer& ActivityFestivalHelper::GetFestivalPrizeInfo(int offer) {
  static constexpr Offer kStall[kOffers] = {{{kLastGoldPrize, 150'000}, 100},
                                            {{kGoldPrize, 200}, 2},
                                            {{kFirstRodPrize + 1, 1}, 6},
                                            {{kFirstYachtPrize + 1, 1}, 50},
                                            {{kLastGoldPrize, 30'000}, 30}};
  return kStall[std::clamp(offer, 0, kOffers - 1)];
}

bool ActivityFestivalHelper::IsGetFreeFestivalScore() {
  return isOpen() && Days::isOver(m_lGetTime, DateHelper::GetWebTime());
}

void ActivityFestivalHelper::AddFestivalScore(int n) {
  addTo(m_iFestivalScore, n);
  coins_.save();
}

void ActivityFestivalHelper::takeCoins() {
  constexpr int kCoinsUse = 1670;
  if (!IsGetFreeFestivalScore()) return;
  m_lGetTime = static_cast<int32_t>(DateHelper::GetWebTime());
  AddFestivalScore(kFreeCoins);
  changed();
  tell(FestivalAnswer{{kFestivalCoinPrize, kFreeCoins}});
  PanStatisticsHelper::share()->useFunction(kCoinsUse, kFreeCoins);
}

void ActivityFestivalHelper::exchange(int offer) {
  constexpr int kFirstOfferUse = 1671;
  if (offer < 0 || offer >= kOffers || !isOpen()) return;
  auto [prize, coins] = GetFestivalPrizeInfo(offer);
  if (m_iFestivalScore < coins) return;
  AddFestivalScore(-coins);
  Prizes::give({prize});
  tell(FestivalAnswer{prize});
  if (isGold(prize.type))
    PanStatisticsHelper::share()->useFunction(kFirstOfferUse + offer, static_cast<int>(prize.count));
}

// A pack holds one coin for each gem that it costs.
void ActivityFestivalHelper::onPurchased(const Purchase& purchase) {
  bool isPack = purchase.payId == PayId::FestivalSmall || purchase.payId == PayId::FestivalMiddle ||
                purchase.payId == PayId::FestivalLarge;
  if (isPack) AddFestivalScore(purchase.money * VipLevels::kGemsForMoney);
}
