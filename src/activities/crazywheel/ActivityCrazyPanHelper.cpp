#include "activities/crazywheel/ActivityCrazyPanHelper.h"

#include "activities/calendar/Events.h"
#include "activities/crazywheel/ActivityCrazyPan.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "store/purchase/Purchases.h"

namespace {

// The slots, from 1 on.
enum Slot : int { kAllGoldAgain = 1, kFiveThousand = 4, kHalfGoldAgain = 5, kGreatPrize = 8 };

// The cumulative chance of each slot, in per cent.
using Chances = int[8];

int draw(const Chances& below) {
  int drawn = engine::Random::below(100);
  int slot = 0;
  while (drawn >= below[slot]) ++slot;
  return slot + 1;
}

constexpr int kFreeUse = 1931;  // in the usage counters
constexpr int kPaidUse = 1932;

}  // namespace

ActivityCrazyPanHelper* ActivityCrazyPanHelper::share() {
  static auto* event = new ActivityCrazyPanHelper;
  event->look();
  event->refill();
  return event;
}

void ActivityCrazyPanHelper::registerFeature() {
  Events::add<ActivityCrazyPanHelper, ActivityCrazyPan>(event::kCrazyWheel);
  Requests::lobby().answer<CrazyWheelRequest>([](const CrazyWheelRequest&) { tell(share()->spin()); });
}

ActivityCrazyPanHelper::ActivityCrazyPanHelper()
    : DatedEvent(event::kCrazyWheel, "CrazyPan",
                 {{"m_lCrazyPanTime", &m_lCrazyPanTime},
                  {"m_iRemainTimes_CrazyPanFree", &m_iRemainTimes_CrazyPanFree}}),
      bought_(saved::kCrazyPan, {{"m_iRemainTimes_CrazyPan", &m_iRemainTimes_CrazyPan},
                                 {"m_iChangeCount0", &m_iChangeCount0},
                                 {"m_iChangeCount1", &m_iChangeCount1}}) {
  bought_.load();
  notice::Purchased.listen({this, &ActivityCrazyPanHelper::onPurchased});
}

void ActivityCrazyPanHelper::onPurchased(const Purchase& purchase) {
  if (purchase.payId == PayId::CrazyWheelTurn) AddRemainTimes_CrazyPan(1);
}

void ActivityCrazyPanHelper::begin() {
  m_lCrazyPanTime = m_iRemainTimes_CrazyPanFree = 0;
}

// A free turn that wasn't used yesterday is lost.
void ActivityCrazyPanHelper::refill() {
  if (!isOpen() || !Days::hasBegun(m_lCrazyPanTime, DateHelper::GetWebTime(), file())) return;
  m_iRemainTimes_CrazyPanFree = 1;
  changed();
}

int ActivityCrazyPanHelper::GetRemainTimes_CrazyPanAll() const {
  int all = m_iRemainTimes_CrazyPanFree;
  addTo(all, m_iRemainTimes_CrazyPan);
  return all;
}

void ActivityCrazyPanHelper::AddRemainTimes_CrazyPan(int n) {
  addTo(m_iRemainTimes_CrazyPan, n);
  bought_.save();
  changed();
}

SeaPrizeInfo ActivityCrazyPanHelper::GetCrazyPanReward(int slot, int64_t gold) {
  switch (slot) {
    case kAllGoldAgain:
      return {kGoldFinger, gold};
    case 2:
      return {kFirstRodPrize + 1, 1};
    case 3:
      return {kFirstDrillPrize + 1, 1};
    case kFiveThousand:
      return {kGoldPrize, 5000};
    case kHalfGoldAgain:
      return {kSmallGoldFinger, gold / 2};
    case 6:
      return {kGoldPrize + 1, 10'000};
    case 7:
      return {kFirstDrillPrize + 2, 1};
    default:
      if (CannonWardrobe::share()->GetIsHaveNewGun(kCannon)) return {kLastGoldPrize, 250'000};
      return {cannonPrize(kCannon), 1};
  }
}

int ActivityCrazyPanHelper::GetCrazyPanReasult(bool isFree, int64_t gold) {
  if (!isFree) return paidSlot(gold);
  int slot = draw({10, 30, 50, 60, 70, 75, 95, 100});
  if (gold <= 10'000) return slot == kGreatPrize ? draw({15, 30, 45, 60, 75, 90, 100, 100}) : slot;
  bool isRich = slot == kAllGoldAgain || slot == kHalfGoldAgain || slot == kGreatPrize;
  return isRich ? draw({0, 20, 40, 60, 60, 80, 100, 100}) : slot;
}

// For rich players, the slots that bring the most gold come up only in every eleventh turn, but then for
// certain.
int ActivityCrazyPanHelper::paidSlot(int64_t gold) {
  constexpr int kTurns = 10;
  int slot = draw({5, 15, 30, 45, 55, 70, 90, 100});
  if (gold > 2'000'000) {
    if (++m_iChangeCount1 > kTurns) {
      m_iChangeCount1 = 0;
      return engine::Random::below(100) < 50 ? kAllGoldAgain : kHalfGoldAgain;
    }
    if (slot == kAllGoldAgain || slot == kHalfGoldAgain) return draw({0, 20, 40, 55, 55, 70, 85, 100});
  } else if (gold > 1'000'000) {
    if (++m_iChangeCount0 > kTurns) {
      m_iChangeCount0 = 0;
      return kAllGoldAgain;
    }
    if (slot == kAllGoldAgain) return draw({0, 20, 35, 50, 60, 75, 90, 100});
  }
  return slot;
}

void ActivityCrazyPanHelper::StartOneCrazyPan() {
  if (m_iRemainTimes_CrazyPanFree > 0) {
    --m_iRemainTimes_CrazyPanFree;
  } else {
    --m_iRemainTimes_CrazyPan;
    bought_.save();
  }
  changed();
}

CrazyWheelAnswer ActivityCrazyPanHelper::spin() {
  if (!isOpen() || GetRemainTimes_CrazyPanAll() < 1) return {};
  int64_t gold = ownGold();
  bool isFree = m_iRemainTimes_CrazyPanFree > 0;
  int slot = GetCrazyPanReasult(isFree, gold);
  // For a player without gold, doubling it would be no prize.
  if (GetCrazyPanReward(slot, gold).count == 0) slot = kFiveThousand;
  StartOneCrazyPan();
  SeaPrizeInfo won = GetCrazyPanReward(slot, gold);
  Prizes::giveQuietly({won});
  PanStatisticsHelper::share()->useFunction(isFree ? kFreeUse : kPaidUse,
                                            isGold(won.type) ? static_cast<int>(won.count) : 0);
  return {slot, {won}};
}
