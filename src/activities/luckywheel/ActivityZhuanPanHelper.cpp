#include "activities/luckywheel/ActivityZhuanPanHelper.h"

#include "activities/calendar/Events.h"
#include "activities/luckywheel/ActivityZhuanPan.h"
#include "engine/base/Random.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreStatus.h"

namespace {

constexpr int kFirstPrice = 30'000;
constexpr int kTenths[] = {11, 12, 13, 15, 20, 30, 50, 90};  // tenths of the price that each slot pays
constexpr int kUse = 1679;                                   // in the usage counters, + the spin

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

}  // namespace

ActivityZhuanPanHelper* ActivityZhuanPanHelper::share() {
  static auto* event = new ActivityZhuanPanHelper;
  event->look();
  return event;
}

void ActivityZhuanPanHelper::registerFeature() {
  Events::add<ActivityZhuanPanHelper, ActivityZhuanPan>(event::kLuckyWheel);
  Requests::lobby().answer<LuckyWheelRequest>([](const LuckyWheelRequest&) { tell(share()->spin()); });
}

ActivityZhuanPanHelper::ActivityZhuanPanHelper()
    : DatedEvent(event::kLuckyWheel, "ZhuanPan", {{"m_iRemainTimes", &m_iRemainTimes}}) {}

int64_t ActivityZhuanPanHelper::GetZhuanPanNeedScore() const {
  if (m_iRemainTimes < 1) return 0;
  int64_t price = kFirstPrice;
  for (int spin = m_iRemainTimes; spin < kSpins; ++spin) price *= 3;
  return price;
}

int64_t ActivityZhuanPanHelper::GetZhuanPanReward(int slot) const {
  return GetZhuanPanNeedScore() * kTenths[slot] / 10;
}

bool ActivityZhuanPanHelper::IsGetActiveTaskPrize() {
  return m_iRemainTimes > 0 && server()->getRealScore() >= GetZhuanPanNeedScore();
}

int ActivityZhuanPanHelper::GetZhuanPanReasult(int paid) {
  constexpr struct {
    int paid;      // up to this sum
    int below[8];  // the cumulative chance of each slot, in per cent
  } kChances[] = {
      {0, {30, 60, 90, 100}},
      {10, {25, 55, 85, 95, 100}},
      {100, {25, 50, 80, 95, 100}},
      {300, {25, 50, 75, 90, 95, 100}},
      {500, {25, 50, 75, 90, 95, 98, 100}},
      {1000, {20, 45, 70, 85, 90, 95, 100}},
      {3000, {20, 40, 65, 80, 90, 95, 99, 100}},
      {INT32_MAX, {20, 40, 60, 70, 80, 90, 95, 100}},
  };
  const auto* chances = kChances;
  while (paid > chances->paid) ++chances;
  int drawn = engine::Random::below(100);
  int slot = 0;
  while (drawn >= chances->below[slot]) ++slot;
  return slot + 1;
}

LuckyWheelAnswer ActivityZhuanPanHelper::spin() {
  int64_t price = GetZhuanPanNeedScore();
  if (!isOpen() || m_iRemainTimes < 1) return {};
  if (server()->getRealScore() < price) return {LuckyWheelAnswer::kTooPoor, 0, {}};
  LuckyWheelAnswer answer;
  answer.status = LuckyWheelAnswer::kSpun;
  answer.slot = GetZhuanPanReasult(server()->getMeScore()->iPayMoneyTotal);
  answer.won = {{kLastGoldPrize - 1, GetZhuanPanReward(answer.slot - 1)}};
  --m_iRemainTimes;
  changed();
  if (m_iRemainTimes == 0) {
    HonorHelper::share()->CheckZhuanPan();
    if (!CannonWardrobe::share()->GetIsHaveNewGun(kCannon)) answer.won.push_back({cannonPrize(kCannon), 1});
  }
  server()->UpdateServerScore(-price, true);
  Prizes::giveQuietly(answer.won);
  PanStatisticsHelper::share()->useFunction(kUse + kSpins - m_iRemainTimes,
                                            static_cast<int>(answer.won[0].count - price));
  return answer;
}
