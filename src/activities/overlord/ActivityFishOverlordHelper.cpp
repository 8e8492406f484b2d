#include "activities/overlord/ActivityFishOverlordHelper.h"

#include <algorithm>
#include <utility>

#include "activities/calendar/Events.h"
#include "activities/overlord/ActivityFishOverlord.h"
#include "core/Counter.h"
#include "engine/base/Random.h"
#include "progression/raffle/RaffleHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

using FishSpace::FishTask;

namespace {

struct Slot {
  int kind;
  int need[ActivityFishOverlordHelper::kSteps];
  int tickets;  // the price of one fish
};
constexpr Slot kFish[ActivityFishOverlordHelper::kSlots] = {
    {FishTask::kChain, {6, 12, 24, 36, 58}, 20},
    {FishTask::kBigThree, {6, 12, 24, 36, 58}, 10},
    {FishTask::kBigThree + 1, {6, 12, 24, 36, 58}, 10},
    {FishTask::kSameBomb, {6, 12, 24, 36, 58}, 20},
    {FishTask::kScreenBomb, {3, 5, 7, 8, 10}, 100}};

// What boxes hold: one of these, each as likely as the others.
constexpr SeaPrizeInfo kSmall[] = {{kFirstDrillPrize, 1},
                                   {kFirstDrillPrize + 1, 1},
                                   {kFirstYachtPartPrize + 1, 1},
                                   {kFirstRodPrize, 1},
                                   {kSkillPackPrize, 5}};
constexpr SeaPrizeInfo kGreat[] = {{kFirstBoxBombPrize + 2, 1},
                                   {kFirstBoxBombPrize + 3, 1},
                                   {kFirstDrillPrize + 2, 1},
                                   {kLastGoldPrize, 500'000}};

}  // namespace

ActivityFishOverlordHelper* ActivityFishOverlordHelper::share() {
  static auto* event = new ActivityFishOverlordHelper;
  event->look();
  return event;
}

void ActivityFishOverlordHelper::registerFeature() {
  Events::add<ActivityFishOverlordHelper, ActivityFishOverlord>(event::kOverlord);
  Requests::lobby().answer<OverlordBoxRequest>(
      [](const OverlordBoxRequest& request) { share()->takeBox(request.box); });
  Requests::lobby().answer<OverlordFishRequest>(
      [](const OverlordFishRequest& request) { tell(OverlordFishAnswer{share()->buyFish(request.slot)}); });
}

ActivityFishOverlordHelper::ActivityFishOverlordHelper()
    : DatedEvent(event::kOverlord, "FishOverlord",
                 {{"m_iHolidayFish", m_iHolidayFish},
                  {"g_HolidayFishInfo", status_},
                  {"m_iBigPrizeStatus", &m_iBigPrizeStatus},
                  {"m_iTickets", &m_iTickets}}) {}

void ActivityFishOverlordHelper::begin() {
  m_iHolidayFish.fill(0);
  status_.fill(kRunning);
  m_iBigPrizeStatus = kRunning;
  m_iTickets = 0;
}

// The first step whose box isn't opened; the last step when all are.
int ActivityFishOverlordHelper::step() const {
  int step = 0;
  while (step < kSteps - 1 && status_[step] == kOpened) ++step;
  return step;
}

int ActivityFishOverlordHelper::GetHolidayFishTaskCount(int slot) const {
  return kFish[slot].need[step()];
}

void ActivityFishOverlordHelper::fishCaught(const FishSpace::FishBase& fish) {
  AddHolidayFish(fish.kind, 1);
}

void ActivityFishOverlordHelper::AddHolidayFish(int kind, int n) {
  const Slot* fish =
      std::find_if(std::begin(kFish), std::end(kFish), [=](const Slot& one) { return one.kind == kind; });
  if (fish == std::end(kFish) || !isOpen() || status_[step()] != kRunning) return;
  addTo(m_iHolidayFish[fish - kFish], n);
  for (int slot = 0; slot < kSlots; ++slot)
    m_iHolidayFish[slot] = std::min(m_iHolidayFish[slot], GetHolidayFishTaskCount(slot));
  if (CheckNextStep()) status_[step()] = kDone;
  changed();
}

bool ActivityFishOverlordHelper::CheckNextStep() const {
  for (int slot = 0; slot < kSlots; ++slot) {
    if (m_iHolidayFish[slot] != GetHolidayFishTaskCount(slot)) return false;
  }
  return true;
}

ActivityFishOverlordHelper::Status ActivityFishOverlordHelper::GetBigPrizeStatus() const {
  if (m_iBigPrizeStatus == kOpened) return kOpened;
  return status_.back() == kOpened ? kDone : kRunning;
}

bool ActivityFishOverlordHelper::IsGetActiveTaskPrize() {
  return status_[step()] == kDone || GetBigPrizeStatus() == kDone;
}

std::span<const SeaPrizeInfo> ActivityFishOverlordHelper::prizesIn(int box) {
  if (box == kGreatBox) return kGreat;
  return kSmall;
}

SeaPrizeInfo ActivityFishOverlordHelper::openBox(int box) {
  if (box == kGreatBox) {
    m_iBigPrizeStatus = kOpened;
    return kGreat[engine::Random::below(100) / 25];
  }
  status_[box] = kOpened;
  m_iTickets = 0;
  if (box < kSteps - 1) m_iHolidayFish.fill(0);
  return kSmall[engine::Random::below(100) / 20];
}

void ActivityFishOverlordHelper::takeBox(int box) {
  constexpr int kFirstUse = 1941;
  bool isStep = box >= 0 && box < kSteps;
  if (!isStep && box != kGreatBox) return;
  if ((isStep ? GetFishTaskStatus(box) : GetBigPrizeStatus()) != kDone) return;
  SeaPrizeInfo won = openBox(box);
  changed();
  Prizes::give({won});
  tell(OverlordBoxAnswer{won});
  PanStatisticsHelper::share()->useFunction(kFirstUse + (isStep ? box : kSteps),
                                            isGold(won.type) ? static_cast<int>(won.count) : 0);
}

bool ActivityFishOverlordHelper::buyFish(int slot) {
  if (slot < 0 || slot >= kSlots || !isOpen()) return false;
  bool isNeeded = m_iHolidayFish[slot] < GetHolidayFishTaskCount(slot);
  if (!isNeeded || RaffleHelper::share()->getLottery() < kFish[slot].tickets) return false;
  RaffleHelper::share()->addLottery(-kFish[slot].tickets);
  addTo(m_iTickets, kFish[slot].tickets);
  AddHolidayFish(kFish[slot].kind, 1);
  return true;
}

// Tickets for a step that was never done come back.
SeaPrizes ActivityFishOverlordHelper::takeRest() {
  SeaPrizes rest;
  if (status_[step()] == kDone) rest.push_back(openBox(step()));
  if (m_iTickets > 0) rest.push_back({kRaffleTicketPrize, std::exchange(m_iTickets, 0)});
  if (GetBigPrizeStatus() == kDone) rest.push_back(openBox(kGreatBox));
  return rest;
}
