#include "activities/sevencards/ActivityFishSignHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/sevencards/ActivityFishSign.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr SeaPrizeInfo kPrizes[ActivityFishSignHelper::kCards] = {
    {kLastGoldPrize, 1000},    {kFirstDrillPrize, 1}, {kFirstRodPrize + 1, 1},
    {kFirstDrillPrize + 1, 1}, {kSkillPackPrize, 5},  {kFirstYachtPartPrize + 2, 1},
    {kFirstDrillPrize + 2, 1}};

constexpr int kFirstUse = 1911;  // in the usage counters, with what each card is worth
constexpr int kWorth[ActivityFishSignHelper::kCards] = {1000, 2000, 0, 20000, 0, 0, 200000};

}  // namespace

ActivityFishSignHelper* ActivityFishSignHelper::share() {
  static auto* event = new ActivityFishSignHelper;
  event->look();
  return event;
}

void ActivityFishSignHelper::registerFeature() {
  Events::add<ActivityFishSignHelper, ActivityFishSign>(event::kSevenCards);
  Requests::lobby().answer<FishSignRequest>(
      [](const FishSignRequest& request) { share()->take(request.card); });
}

ActivityFishSignHelper::ActivityFishSignHelper()
    : DatedEvent(event::kSevenCards, "FishSign",
                 {{"m_lFishSignTime", &m_lFishSignTime}, {"g_FishSignPrizeInfo", g_FishSignPrizeInfo}}) {}

void ActivityFishSignHelper::begin() {
  m_lFishSignTime = 0;
  g_FishSignPrizeInfo.fill(kClosed);
}

const SeaPrizeInfo& ActivityFishSignHelper::GetFishSignPrizeInfo(int card) {
  return kPrizes[std::clamp(card, 0, kCards - 1)];
}

int ActivityFishSignHelper::firstCard(Status status) const {
  auto card = std::find(g_FishSignPrizeInfo.begin(), g_FishSignPrizeInfo.end(), status);
  return static_cast<int>(card - g_FishSignPrizeInfo.begin());
}

bool ActivityFishSignHelper::CheckFishSign() {
  return isOpen() && firstCard(kClosed) < kCards && Days::isOver(m_lFishSignTime, DateHelper::GetWebTime());
}

void ActivityFishSignHelper::sign() {
  if (!CheckFishSign()) return;
  g_FishSignPrizeInfo[firstCard(kClosed)] = kTurned;
  m_lFishSignTime = static_cast<int32_t>(DateHelper::GetWebTime());
  changed();
}

bool ActivityFishSignHelper::IsGetActiveTaskPrize() {
  return firstCard(kTurned) < kCards || CheckFishSign();
}

void ActivityFishSignHelper::take(int card) {
  if (card < 0 || card >= kCards || g_FishSignPrizeInfo[card] != kTurned) return;
  g_FishSignPrizeInfo[card] = kTaken;
  changed();
  Prizes::give({kPrizes[card]});
  tell(FishSignAnswer{card});
  PanStatisticsHelper::share()->useFunction(kFirstUse + card, kWorth[card]);
}

SeaPrizes ActivityFishSignHelper::takeRest() {
  SeaPrizes rest;
  for (int card = firstCard(kTurned); card < kCards; card = firstCard(kTurned)) {
    g_FishSignPrizeInfo[card] = kTaken;
    rest.push_back(kPrizes[card]);
  }
  return rest;
}
