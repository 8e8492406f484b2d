#include "activities/firecrackers/ActivityBangerHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/firecrackers/ActivityBanger.h"
#include "activities/rankboard/DayPrizes.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr int kMostADay = 180;

// What is in a firecracker; `below` is the cumulative chance in a thousand.
constexpr struct {
  int below;
  SeaPrizeInfo prize;
} kPrizes[] = {
    {1, {kFirstDrillPrize + 3, 1}},   {6, {kFirstDrillPrize + 2, 1}},  {56, {kFirstDrillPrize + 1, 1}},
    {256, {kFirstDrillPrize, 1}},     {261, {kSkillPackPrize, 50}},    {271, {kSkillPackPrize, 25}},
    {321, {kSkillPackPrize, 10}},     {521, {kSkillPackPrize, 5}},     {526, {kGoldPrize + 2, 250'000}},
    {536, {kGoldPrize + 2, 150'000}}, {556, {kGoldPrize + 2, 90'000}}, {596, {kGoldPrize + 2, 50'000}},
    {646, {kGoldPrize + 2, 25'000}},  {850, {kGoldPrize + 2, 5'000}},  {1000, {kBetterLuck, 1}}};

// The kinds of prizes, as the page lists them.
constexpr int32_t kListed[] = {kGoldPrize + 2,       kSkillPackPrize,      kFirstDrillPrize,
                               kFirstDrillPrize + 1, kFirstDrillPrize + 2, kFirstDrillPrize + 3,
                               kBetterLuck};

SeaPrizeInfo draw() {
  int drawn = engine::Random::below(1000);
  const auto* prize = kPrizes;
  while (drawn >= prize->below) ++prize;
  return prize->prize;
}

}  // namespace

ActivityBangerHelper* ActivityBangerHelper::share() {
  static auto* event = new ActivityBangerHelper;
  event->look();
  event->turnDay();
  return event;
}

void ActivityBangerHelper::registerFeature() {
  Events::add<ActivityBangerHelper, ActivityBanger>(event::kFirecrackers);
  Prizes::keep(kFirecrackerPrize, 1, [](int, int count) {
    constexpr int kBought = 1;
    share()->AddBangerCount(kBought, count);
  });
  Requests::lobby().answer<BangerRequest>(
      [](const BangerRequest& request) { tell(BangerAnswer{share()->light(request.count)}); });
  Requests::lobby().answer<BangerRankRequest>(
      [](const BangerRankRequest& request) { share()->takeDayPrize(request.place); });
}

ActivityBangerHelper::ActivityBangerHelper()
    : DatedEvent(event::kFirecrackers, "Banger",
                 {{"m_iBangerCount_0", &m_iBangerCount_0},
                  {"m_iBangerCount_1", &m_iBangerCount_1},
                  {"caughtToday", &caughtToday_},
                  {"m_iRankPrizeTime", &m_iRankPrizeTime},
                  {"m_bGetPrizeDate", &m_bGetPrizeDate},
                  {"m_bGetBangerPrize", &m_bGetBangerPrize},
                  {"m_bGetBangerPrize_1", &m_bGetBangerPrize_1},
                  {"won", won_}}),
      stock_(saved::kFirecrackers, {{"m_iHaveBangerCount", &m_iHaveBangerCount}}) {
  upload_ = new RankUpload(RankBoard::kFirecrackers, [this] { return GetBangerCount(); }, [] {});
  stock_.load();
  notice::Purchased.listen({this, &ActivityBangerHelper::onPurchased});
  notice::ShowPrizeInfo.listen({this, &ActivityBangerHelper::ordered});
}

void ActivityBangerHelper::begin() {
  m_iBangerCount_0 = m_iBangerCount_1 = caughtToday_ = m_iRankPrizeTime = 0;
  m_bGetPrizeDate = false;
  m_bGetBangerPrize = m_bGetBangerPrize_1 = true;
  won_.fill(0);
}

void ActivityBangerHelper::turnDay() {
  if (!isOpen() || !Days::hasBegun(m_iRankPrizeTime, DateHelper::GetWebTime(), file())) return;
  caughtToday_ = 0;
  // The first of the last days begins like any other, so that yesterday's place can still be paid.
  if (!m_bGetPrizeDate) {
    m_iBangerCount_0 = m_iBangerCount_1 = 0;
    m_bGetBangerPrize = true;
  }
  m_bGetPrizeDate = HolidayActiveHelper::share()->IsGetPrizeDay(event::kFirecrackers);
  changed();
}

bool ActivityBangerHelper::mayFishCome() {
  return isOpen() && caughtToday_ < kMostADay;
}

void ActivityBangerHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (fish.kind != FishSpace::FishTask::kFirecracker) return;
  AddBangerCount(0, 1);
  DropPrize::from(fish, DropPrize::Firecracker);
}

void ActivityBangerHelper::AddBangerCount(int kind, int n) {
  if (kind == 0) {
    addTo(caughtToday_, n);
    m_iBangerCount_0 = std::min(m_iBangerCount_0 + n, kMostADay);
  }
  if (kind == 1) addTo(m_iBangerCount_1, n);
  addTo(m_iHaveBangerCount, n);
  stock_.save();
  changed();
  upload_->start();
}

void ActivityBangerHelper::onPurchased(const Purchase& purchase) {
  if (purchase.payId == PayId::FirecrackersFew) AddBangerCount(1, 6);
  if (purchase.payId == PayId::FirecrackersMany) AddBangerCount(1, 75);
}

SeaPrizes ActivityBangerHelper::light(int count) {
  constexpr int kLitUse = 1961;
  constexpr int kGoldUse = 1962;
  if (!isOpen() || count < 1 || m_iHaveBangerCount < count) return {};
  SeaPrizes won;
  for (int i = 0; i < count; ++i) Prizes::add(won, draw());
  for (const SeaPrizeInfo& prize : won) {
    const int32_t* kind = std::find(std::begin(kListed), std::end(kListed), prize.type);
    addTo(won_[kind - kListed], prize.count);
  }
  m_iHaveBangerCount -= count;
  stock_.save();
  changed();
  Prizes::giveQuietly(won);
  PanStatisticsHelper::share()->useFunction(kLitUse, count);
  if (int64_t gold = goldIn(won); gold > 0)
    PanStatisticsHelper::share()->useFunction(kGoldUse, static_cast<int>(gold));
  return won;
}

SeaPrizes ActivityBangerHelper::wonSoFar() const {
  SeaPrizes won;
  for (int kind = 0; kind < kKinds; ++kind) won.push_back({kListed[kind], won_[kind]});
  return won;
}

void ActivityBangerHelper::takeDayPrize(int place) {
  SeaPrizeInfo prize = dayPrize(place);
  if (prize.count == 0 || !m_bGetBangerPrize) return;
  m_bGetBangerPrize = false;
  changed();
  Prizes::give({prize});
  tell(BangerRankAnswer{prize});
}

// The prizes of the whole event are ordered with a phone number.
void ActivityBangerHelper::ordered(int type) {
  constexpr int kFirstOrder = 10;
  constexpr int kLastOrder = 15;
  if (type < kFirstOrder || type > kLastOrder) return;
  m_bGetBangerPrize_1 = false;
  changed();
}
