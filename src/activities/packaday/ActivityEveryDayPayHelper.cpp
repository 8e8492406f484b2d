#include "activities/packaday/ActivityEveryDayPayHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/packaday/ActivityEveryDayPay.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

ActivityEveryDayPayHelper* ActivityEveryDayPayHelper::share() {
  static auto* event = new ActivityEveryDayPayHelper;
  event->look();
  event->Init();
  return event;
}

void ActivityEveryDayPayHelper::registerFeature() {
  Events::add<ActivityEveryDayPayHelper, ActivityEveryDayPay>(event::kPackADay);
  Requests::lobby().answer<EveryDayPayRequest>(
      [](const EveryDayPayRequest& request) { share()->take(request.day); });
}

ActivityEveryDayPayHelper::ActivityEveryDayPayHelper()
    : DatedEvent(event::kPackADay, "EveryDayPay",
                 {{"m_ActivityDayStatus", m_ActivityDayStatus}, {"m_BigPrizeStatus", &m_BigPrizeStatus}}) {
  notice::Purchased.listen({this, &ActivityEveryDayPayHelper::onPurchased});
}

void ActivityEveryDayPayHelper::begin() {
  m_ActivityDayStatus.fill(kToCome);
  m_BigPrizeStatus = 0;
}

// Opens the present day, and marks earlier days without a purchase as missed.
void ActivityEveryDayPayHelper::Init() {
  if (!isOpen()) return;
  auto before = m_ActivityDayStatus;
  for (int i = 0; i < kDays; ++i) {
    int32_t& status = m_ActivityDayStatus[i];
    if (i < day() && (status == kToCome || status == kToday)) status = kMissed;
    if (i == day() && status == kToCome) status = kToday;
  }
  if (m_ActivityDayStatus != before) changed();
}

void ActivityEveryDayPayHelper::onPurchased(const Purchase& purchase) {
  share();  // turns to a new day, if one has begun
  bool isPack = PayId::isGoldOrSkills(purchase.payId);
  bool mends = purchase.payId == PayId::DailyPayDay;
  int paid = mends ? mended_ : day();
  if ((!isPack && !mends) || paid < 0 || paid >= kDays) return;
  if (m_ActivityDayStatus[paid] != (mends ? kMissed : kToday)) return;
  m_ActivityDayStatus[paid] = kPaid;
  changed();
}

int ActivityEveryDayPayHelper::GetDoneStatusCount() const {
  return static_cast<int>(std::count_if(m_ActivityDayStatus.begin(), m_ActivityDayStatus.end(),
                                        [](int32_t day) { return day == kTaken || day == kPaid; }));
}

SeaPrizes ActivityEveryDayPayHelper::prizes(int day) {
  constexpr int kCannon = 14;
  switch (day) {
    case 0:
      return {{kLastGoldPrize, 6000}};
    case 1:
      return {{kFirstRodPrize + 1, 1}};
    case 2:
      return {{kRaffleTicketPrize, 20}};
    case 3:
      return {{kFirstRodPrize + 2, 1}};
    case 4:
      return {{kSkillPackPrize, 5}};
    default: {
      SeaPrizes great = {{kLastGoldPrize, 100'000}, {kFirstDrillPrize + 2, 1}};
      bool owned = CannonWardrobe::share()->GetIsHaveNewGun(kCannon);
      great.push_back(owned ? SeaPrizeInfo{kSkillPackPrize, 20} : SeaPrizeInfo{cannonPrize(kCannon), 1});
      return great;
    }
  }
}

bool ActivityEveryDayPayHelper::markTaken(int day) {
  if (day == kGreatPrize && isGreatPrizeDue()) {
    m_BigPrizeStatus = 1;
  } else if (day >= 0 && day < kDays && m_ActivityDayStatus[day] == kPaid) {
    m_ActivityDayStatus[day] = kTaken;
  } else {
    return false;
  }
  return true;
}

void ActivityEveryDayPayHelper::take(int day) {
  constexpr int kFirstUse = 1632;
  SeaPrizes won = prizes(day);
  if (!markTaken(day)) return;
  changed();
  Prizes::give(won);
  tell(EveryDayPayAnswer{won});
  PanStatisticsHelper::share()->useFunction(kFirstUse + day, static_cast<int>(won[0].count));
}

bool ActivityEveryDayPayHelper::IsGetActiveTaskPrize() {
  return isGreatPrizeDue() || std::count(m_ActivityDayStatus.begin(), m_ActivityDayStatus.end(), kPaid) > 0;
}

SeaPrizes ActivityEveryDayPayHelper::takeRest() {
  SeaPrizes rest;
  for (int day = kGreatPrize; day >= 0; --day) {
    SeaPrizes won = prizes(day);
    if (markTaken(day)) rest.insert(rest.end(), won.begin(), won.end());
  }
  return rest;
}
