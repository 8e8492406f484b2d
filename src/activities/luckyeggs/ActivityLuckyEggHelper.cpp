#include "activities/luckyeggs/ActivityLuckyEggHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/luckyeggs/ActivityLuckyEgg.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "engine/base/Random.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kMoney[] = {12, 25, 68};             // the `money` of the pack that opens each egg
constexpr int kGold[] = {12'000, 30'000, 95'200};  // by the number of eggs smashed before
constexpr int kTenths[] = {11, 13, 15, 20, 30, 50, 90};
constexpr int kBelow[] = {12, 32, 67, 79, 89, 95, 100};  // the cumulative chance of each rate, in per cent

int place(int smashed) {
  return std::clamp(smashed, 0, ActivityLuckyEggHelper::kEggs - 1);
}

}  // namespace

ActivityLuckyEggHelper* ActivityLuckyEggHelper::share() {
  static auto* event = new ActivityLuckyEggHelper;
  event->look();
  event->turnDay();
  return event;
}

void ActivityLuckyEggHelper::registerFeature() {
  Events::add<ActivityLuckyEggHelper, ActivityLuckyEgg>(event::kLuckyEggs);
  Requests::lobby().answer<LuckyEggRequest>(
      [](const LuckyEggRequest& request) { share()->smash(request.egg); });
}

ActivityLuckyEggHelper::ActivityLuckyEggHelper()
    : DatedEvent(event::kLuckyEggs, "LuckyEgg",
                 {{"m_iSmashInfo", m_iSmashInfo},
                  {"m_iSmashCount", &m_iSmashCount},
                  {"m_lDateInfo", &m_lDateInfo}}) {
  notice::Purchased.listen({this, &ActivityLuckyEggHelper::onPurchased});
}

void ActivityLuckyEggHelper::begin() {
  m_iSmashInfo.fill(kLocked);
  m_iSmashCount = m_lDateInfo = 0;
}

void ActivityLuckyEggHelper::turnDay() {
  if (!isOpen() || !Days::hasBegun(m_lDateInfo, DateHelper::GetWebTime(), file())) return;
  m_iSmashCount = 0;
  std::replace(m_iSmashInfo.begin(), m_iSmashInfo.end(), int32_t{kSmashed}, int32_t{kLocked});
  changed();
}

void ActivityLuckyEggHelper::onPurchased(const Purchase& purchase) {
  const int* money = std::find(std::begin(kMoney), std::end(kMoney), purchase.money);
  if (purchase.payId != PayId::Gold || money == std::end(kMoney) || !share()->isOpen()) return;
  int32_t& egg = m_iSmashInfo[money - kMoney];
  if (egg != kLocked) return;
  egg = kOpened;
  changed();
}

std::array<int, 2> ActivityLuckyEggHelper::span() const {
  int gold = kGold[place(m_iSmashCount)];
  return {gold * kTenths[0] / 10, gold * kTenths[6] / 10};
}

bool ActivityLuckyEggHelper::IsGetActiveTaskPrize() {
  return std::count(m_iSmashInfo.begin(), m_iSmashInfo.end(), kOpened) > 0;
}

SeaPrizeInfo ActivityLuckyEggHelper::SmashEgg(int egg) {
  int drawn = engine::Random::below(100);
  int rate = 0;
  while (drawn >= kBelow[rate]) ++rate;
  int gold = kGold[place(m_iSmashCount)] * kTenths[rate] / 10;
  ++m_iSmashCount;
  m_iSmashInfo[egg] = kSmashed;
  return {kGoldPrize + 1, gold};
}

void ActivityLuckyEggHelper::smash(int egg) {
  constexpr int kAllUse = 1980;  // in the usage counters; the next three are for single eggs
  if (egg < 0 || egg >= kEggs || m_iSmashInfo[egg] != kOpened) return;
  SeaPrizeInfo won = SmashEgg(egg);
  changed();
  Prizes::giveQuietly({won});
  tell(LuckyEggAnswer{egg, won});
  for (int use : {kAllUse, kAllUse + 1 + egg})
    PanStatisticsHelper::share()->useFunction(use, static_cast<int>(won.count));
}

SeaPrizes ActivityLuckyEggHelper::takeRest() {
  SeaPrizes rest;
  for (int egg = 0; egg < kEggs; ++egg) {
    if (m_iSmashInfo[egg] == kOpened) rest.push_back(SmashEgg(egg));
  }
  return rest;
}
