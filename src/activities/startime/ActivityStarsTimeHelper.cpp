#include "activities/startime/ActivityStarsTimeHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/startime/ActivityStarsTime.h"
#include "core/Counter.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

ActivityStarsTimeHelper* ActivityStarsTimeHelper::share() {
  static auto* event = new ActivityStarsTimeHelper;
  event->look();
  event->turnDay();
  return event;
}

void ActivityStarsTimeHelper::registerFeature() {
  Events::add<ActivityStarsTimeHelper, ActivityStarsTime>(event::kStarTime);
  Requests::lobby().answer<StarsTimeRequest>(
      [](const StarsTimeRequest& request) { share()->exchange(request.prize); });
}

ActivityStarsTimeHelper::ActivityStarsTimeHelper()
    : DatedEvent(event::kStarTime, "StarsTime",
                 {{"m_iExpendScore", &m_iExpendScore},
                  {"m_iCurrenStars", &m_iCurrenStars},
                  {"m_iChangeStars", &m_iChangeStars},
                  {"g_StarsTimePrizeInfo", g_StarsTimePrizeStatus},
                  {"m_iDay", &m_iDay}}) {}

void ActivityStarsTimeHelper::begin() {
  m_iExpendScore = m_iCurrenStars = m_iChangeStars = m_iDay = 0;
  g_StarsTimePrizeStatus.fill(kToCome);
}

void ActivityStarsTimeHelper::catchAll() {
  for (int32_t& star : g_StarsTimePrizeStatus) {
    if (star != kShining) continue;
    star = kCaught;
    ++m_iCurrenStars;
  }
}

void ActivityStarsTimeHelper::turnDay() {
  if (!isOpen() || m_iDay == day()) return;
  catchAll();
  m_iDay = day();
  g_StarsTimePrizeStatus.fill(kToCome);
  changed();
}

void ActivityStarsTimeHelper::CheckStarsTime(int spent) {
  auto next = std::find(g_StarsTimePrizeStatus.begin(), g_StarsTimePrizeStatus.end(), kToCome);
  if (!isOpen() || next == g_StarsTimePrizeStatus.end()) return;
  m_iExpendScore += spent;
  if (m_iExpendScore >= kNeed) {
    *next = kShining;
    m_iExpendScore = next + 1 == g_StarsTimePrizeStatus.end() ? 0 : m_iExpendScore - kNeed;
  }
  changed();
}

void ActivityStarsTimeHelper::catchStar(int star) {
  if (GetStarsTimeStatus(star) != kShining) return;
  g_StarsTimePrizeStatus[star] = kCaught;
  ++m_iCurrenStars;
  changed();
}

bool ActivityStarsTimeHelper::IsGetActiveTaskPrize() {
  return std::count(g_StarsTimePrizeStatus.begin(), g_StarsTimePrizeStatus.end(), kShining) > 0 ||
         m_iCurrenStars >= kPrices.back();
}

SeaPrizes ActivityStarsTimeHelper::prizes(int prize) {
  constexpr int kCannon = 10;
  if (prize == 0) return {{kLastGoldPrize - 1, 100'000}, {kRaffleTicketPrize, 10}};
  if (CannonWardrobe::share()->GetIsHaveNewGun(kCannon))
    return {{kLastGoldPrize, 1'000'000}, {kRaffleTicketPrize, 100}};
  return {{kLastGoldPrize, 1'000'000}, {cannonPrize(kCannon), 1}};
}

void ActivityStarsTimeHelper::exchange(int prize) {
  constexpr int kFirstUse = 1921;
  if (prize < 0 || prize >= static_cast<int>(kPrices.size()) || m_iCurrenStars < kPrices[prize]) return;
  m_iCurrenStars -= kPrices[prize];
  addTo(m_iChangeStars, kPrices[prize]);
  changed();
  SeaPrizes won = prizes(prize);
  Prizes::give(won);
  tell(StarsTimeAnswer{won});
  PanStatisticsHelper::share()->useFunction(kFirstUse + prize, static_cast<int>(won[0].count));
}

// All prizes that the player's stars pay for.
SeaPrizes ActivityStarsTimeHelper::takeRest() {
  catchAll();
  SeaPrizes rest;
  for (int prize : {1, 0}) {
    int count = m_iCurrenStars / kPrices[prize];
    m_iCurrenStars %= kPrices[prize];
    if (count == 0) continue;
    for (const SeaPrizeInfo& won : times(count, prizes(prize))) Prizes::add(rest, won);
  }
  return rest;
}
