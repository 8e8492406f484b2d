// The trips of the yachts, and what they bring.
#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "engine/base/Random.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

constexpr int kFirstClaim = 5051;  // in the usage counters; + the bay
constexpr int kSale = 5054;
constexpr int kComposed = 5055;

constexpr int kHourglass = 7200;  // s

bool isOneOfThree(int number) {
  return number >= 0 && number < YachtHelper::kKinds;
}

// What each kind of rod may find: one of five things.
constexpr SeaPrizeInfo kFinds[YachtHelper::kKinds][5] = {
    {{kFirstYachtPartPrize, 1},
     {kFirstYachtPartPrize + 1, 1},
     {kFreezePrize, 1},
     {kLockPrize, 1},
     {kGoldPrize, 1000}},
    {{kFirstYachtPartPrize, 1},
     {kFirstYachtPartPrize + 1, 1},
     {kRaffleTicketPrize, 1},
     {kRaffleTicketPrize, 1},
     {kGoldPrize + 2, 2500}},
    {{kFirstYachtPartPrize, 1},
     {kFirstYachtPartPrize + 1, 1},
     {kFirstYachtPartPrize + 2, 1},
     {kLastGoldPrize, 10000},
     {kGoldPrize + 2, 6000}},
};

// The first week asks for a trip with a certain rod, and for one with a yacht of the second kind.
void countForFirstWeek(int kind, int rod) {
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  if (kind == 1) week->CheckNewPayerTask(NewPlayerTask::kSecondYachtSent, 1);
  week->CheckNewPayerTask(NewPlayerTask::kYachtSent, 1, rod);
}

}  // namespace

int YachtHelper::GetVipLevel(int room) {
  constexpr int kLevels[kKinds] = {0, 3, 5};
  return isOneOfThree(room) ? kLevels[room] : VipLevelHelper::kHighestLevel + 1;
}

bool YachtHelper::IsLock(int room) {
  return VipLevelHelper::share()->getVipLevel() < GetVipLevel(room);
}

int YachtHelper::GetGoSeaStatus(int room) {
  countTrips();
  return isOneOfThree(room) ? m_GoSeaInfo[room].iGoSeaStatus : kFree;
}

const GoSeaInfo& YachtHelper::GetGoSeaInfo(int room) const {
  return m_GoSeaInfo[isOneOfThree(room) ? room : 0];
}

int YachtHelper::GetFishingRodTime(int rod) {
  constexpr int kHours[kKinds] = {2, 5, 9};
  return isOneOfThree(rod) ? kHours[rod] * 3600 : 0;
}

YachtHelper::TripPrize YachtHelper::GetGoSeaPrize(int room, int kind) {
  constexpr SeaPrizeInfo kGold[kKinds] = {
      {kGoldPrize + 2, 2000}, {kGoldPrize + 2, 5000}, {kLastGoldPrize, 10000}};
  return {isOneOfThree(room) ? kGold[room] : SeaPrizeInfo{}, isOneOfThree(kind) ? kind + 1 : 0};
}

MyYachtInfo* YachtHelper::find(int kind, int id) {
  if (!isOneOfThree(kind)) return nullptr;
  auto yacht = std::find_if(yachts_[kind].begin(), yachts_[kind].end(),
                            [id](const MyYachtInfo& yacht) { return yacht.iId == id; });
  return yacht == yachts_[kind].end() ? nullptr : &*yacht;
}

// The id of the first seaworthy yacht in the harbour; -1 = there is none.
int YachtHelper::AutoGetGoSeaYachtId(int kind) const {
  std::vector<MyYachtInfo> ready = GetYachtNum(kind, 1, 0);
  return ready.empty() ? -1 : ready.front().iId;
}

bool YachtHelper::goToSea(int room, int kind, int rod) {
  if (!isOneOfThree(room) || IsLock(room) || IsTooSmall(room, kind) || GetFishingRod(rod) < 1) return false;
  if (GetGoSeaStatus(room) != kFree) return false;
  int id = AutoGetGoSeaYachtId(kind);
  MyYachtInfo* yacht = find(kind, id);
  if (!yacht) return false;
  --yacht->iDurability;
  yacht->iStatus = kAtSea;
  m_GoSeaInfo[room] = {GetFishingRodTime(rod), kind, id, rod, kAtSea};
  ReduceFishingRod(rod, 1);
  countForFirstWeek(kind, rod);
  notice::updateYachtMain.post();
  return true;
}

bool YachtHelper::hurry(int room) {
  if (GetGoSeaStatus(room) != kAtSea || m_iTimeHourGlass < 1) return false;
  ReduceTimeHourGlass(1);
  m_GoSeaInfo[room].iGoSeaTime = std::max(m_GoSeaInfo[room].iGoSeaTime - kHourglass, 0);
  countTrips();
  notice::updateYachtMain.post();
  return true;
}

void YachtHelper::countTrips() {
  int64_t passed = Days::secondsSince(m_iYachtTime, DateHelper::now(), file_);
  m_iYachtTime += static_cast<int32_t>(passed);
  bool changed = false;
  bool isHome = false;
  for (GoSeaInfo& trip : m_GoSeaInfo) {
    if (trip.iGoSeaStatus != kAtSea) continue;
    trip.iGoSeaTime = static_cast<int32_t>(std::max<int64_t>(trip.iGoSeaTime - passed, 0));
    changed |= passed > 0 || trip.iGoSeaTime == 0;
    if (trip.iGoSeaTime > 0) continue;
    trip.iGoSeaStatus = kBack;
    if (MyYachtInfo* yacht = find(trip.iGoSeaYacht, trip.iYachtId)) yacht->iStatus = 0;
    isHome = true;
  }
  if (changed) file_.save();
  if (!isHome) return;
  notice::updateYachtMain.post();
}

SeaPrizes YachtHelper::GetGoSeaPrizeInfo(int room, int kind, int rod) {
  TripPrize brings = GetGoSeaPrize(room, kind);
  SeaPrizes prizes = {brings.gold};
  const auto& finds = kFinds[std::clamp(rod, 0, kKinds - 1)];
  for (int i = 0; i < brings.finds; ++i) prizes.push_back(finds[engine::Random::below(100) / 20]);
  Prizes::give(prizes);
  PanStatisticsHelper::share()->useFunction(kFirstClaim + room, static_cast<int>(goldIn(prizes)));
  return prizes;
}

SeaPrizes YachtHelper::claim(int room) {
  if (GetGoSeaStatus(room) != kBack) return {};
  GoSeaInfo& trip = m_GoSeaInfo[room];
  trip.iGoSeaStatus = kFree;
  file_.save();
  SeaPrizes prizes = GetGoSeaPrizeInfo(room, trip.iGoSeaYacht, trip.iGoSeaFishingRod);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kYachtsVisited, 1);
  notice::updateYachtMain.post();
  return prizes;
}

bool YachtHelper::compose(int kind) {
  if (!IsCompose(kind)) return false;
  YachtComposeInfo needs = GetComposeInfo(kind);
  for (int part = 0; part < kKinds; ++part) ReduceYachtProp(part, needs.parts[part]);
  for (int lesser = 0; lesser < 2; ++lesser) ReduceYachtNum_Durability(lesser, kAsNew, needs.yachts[lesser]);
  AddYachtNum(kind, 1);
  PanStatisticsHelper::share()->useFunction(kComposed, 0);
  notice::updateYachtMain.post();
  return true;
}

SeaPrizes YachtHelper::sell(int kind, int id, int count) {
  constexpr int kNoYacht = -1;
  countTrips();
  if (count < 1 || static_cast<int>(GetYachtNum(kind, -1, 0).size()) < count) return {};
  const MyYachtInfo* chosen = find(kind, id);
  ReduceYachtNum_Id(kind, chosen && chosen->iStatus == 0 ? id : kNoYacht, count);
  SeaPrizes gold = {{kGoldPrize + 1, int64_t{count} * GetSaleYachtPrize(kind)}};
  Prizes::give(gold);
  PanStatisticsHelper::share()->useFunction(kSale, static_cast<int>(gold[0].count));
  notice::updateYachtMain.post();
  return gold;
}
