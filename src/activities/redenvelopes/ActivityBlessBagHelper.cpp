#include "activities/redenvelopes/ActivityBlessBagHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/redenvelopes/ActivityBlessBag.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "engine/base/Random.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

ActivityBlessBagHelper* ActivityBlessBagHelper::share() {
  static auto* event = new ActivityBlessBagHelper;
  event->look();
  event->UpdateActiveInit();
  return event;
}

void ActivityBlessBagHelper::registerFeature() {
  Events::add<ActivityBlessBagHelper, ActivityBlessBag>(event::kRedEnvelopes);
  Requests::lobby().answer<BlessBagRequest>([](const BlessBagRequest&) { share()->openOne(); });
}

ActivityBlessBagHelper::ActivityBlessBagHelper()
    : DatedEvent(event::kRedEnvelopes, "BlessBag",
                 {{"m_iBlessBagExpendScore", &m_iBlessBagExpendScore},
                  {"m_iTotalBagCount", &m_iTotalBagCount},
                  {"m_iOpenBagCont", &m_iOpenBagCont},
                  {"m_iDate", &m_iDate}}) {}

void ActivityBlessBagHelper::begin() {
  m_iBlessBagExpendScore = m_iTotalBagCount = m_iOpenBagCont = m_iDate = 0;
}

void ActivityBlessBagHelper::UpdateActiveInit() {
  if (!isOpen() || !Days::hasBegun(m_iDate, DateHelper::GetWebTime(), file())) return;
  SeaPrizes rest = takeRest();
  m_iBlessBagExpendScore = m_iTotalBagCount = m_iOpenBagCont = 0;
  changed();
  giveLate(rest);
}

void ActivityBlessBagHelper::CheckBlessBag(int spent) {
  if (!isOpen() || m_iTotalBagCount >= kMostADay) return;
  m_iBlessBagExpendScore += spent;
  if (m_iBlessBagExpendScore >= kNeed) {
    ++m_iTotalBagCount;
    m_iBlessBagExpendScore = m_iTotalBagCount < kMostADay ? m_iBlessBagExpendScore - kNeed : 0;
  }
  changed();
}

SeaPrizeInfo ActivityBlessBagHelper::GetRandBlessBagPrize() {
  constexpr struct {
    int below;  // the cumulative chance in per cent
    SeaPrizeInfo prize;
  } kPrizes[] = {{30, {kFirstDrillPrize + 1, 1}}, {40, {kFirstDrillPrize + 2, 1}},
                 {50, {kLastGoldPrize, 10'000}},  {80, {kLastGoldPrize, 50'000}},
                 {90, {kFirstYachtPrize, 1}},     {100, {kFirstRodPrize + 1, 1}}};
  int drawn = engine::Random::below(100);
  const auto* prize = kPrizes;
  while (drawn >= prize->below) ++prize;
  return prize->prize;
}

void ActivityBlessBagHelper::openOne() {
  constexpr int kGoldUse = 1660;
  if (m_iOpenBagCont >= m_iTotalBagCount) return;
  ++m_iOpenBagCont;
  changed();
  SeaPrizeInfo prize = GetRandBlessBagPrize();
  Prizes::giveQuietly({prize});
  tell(BlessBagAnswer{prize});
  if (isGold(prize.type)) PanStatisticsHelper::share()->useFunction(kGoldUse, static_cast<int>(prize.count));
}

SeaPrizes ActivityBlessBagHelper::takeRest() {
  SeaPrizes rest;
  for (int bag = std::max(m_iOpenBagCont, 0); bag < std::min(m_iTotalBagCount, kMostADay); ++bag)
    rest.push_back(GetRandBlessBagPrize());
  m_iOpenBagCont = m_iTotalBagCount;
  return rest;
}
