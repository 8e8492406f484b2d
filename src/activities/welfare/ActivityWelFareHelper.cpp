#include "activities/welfare/ActivityWelFareHelper.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/welfare/ActivityWelFare.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kMatches[ActivityWelFareHelper::kLevels] = {1, 3, 6, 10, 15, 21, 28};

// What a prize is worth in gold, for the statistics.
int64_t worthOf(int32_t prize) {
  if (prize == kFirstBoxBombPrize + 2) return 3'000'000;
  if (prize == kFirstBoxBombPrize + 3) return 7'500'000;
  if (prize == kFirstDrillPrize) return 2000;
  if (prize == kFirstDrillPrize + 1) return 20'000;
  return prize == kFirstDrillPrize + 2 ? 200'000 : 1;
}

// How many days of this month's calendar are signed, from `daysAgo` days ago on.
int signedSince(int daysAgo) {
  DailyLandHelper* calendar = DailyLandHelper::share();
  if (!calendar->CheckSignSameMonth()) return 0;  // the calendar is still last month's
  int today = calendar->GetTodayDate();
  int count = 0;
  for (int cell = 0; cell < DailyLandHelper::kCells; ++cell) {
    DailySignCell day = calendar->GetDailySignTask(cell);
    bool isSigned = day.cbStatus == DailyLandHelper::kTodaySigned ||
                    (day.cbStatus == DailyLandHelper::kPast && day.bFinish);
    count += isSigned && day.iDate >= today - daysAgo && day.iDate <= today;
  }
  return count;
}

}  // namespace

ActivityWelFareHelper* ActivityWelFareHelper::share() {
  static auto* event = new ActivityWelFareHelper;
  event->look();
  event->countMedals();
  event->AddDailyCount();
  return event;
}

void ActivityWelFareHelper::registerFeature() {
  Events::add<ActivityWelFareHelper, ActivityWelFare>(event::kWelfare);
  Requests::lobby().answer<WelFareRequest>(
      [](const WelFareRequest& request) { share()->take(request.level); });
}

ActivityWelFareHelper::ActivityWelFareHelper()
    : DatedEvent(event::kWelfare, "WelFare",
                 {{"m_iMatchCount", &m_iMatchCount},
                  {"m_iDailyCount", &m_iDailyCount},
                  {"g_TaskWelFareInfo", tasks_},
                  {"g_PrizeWelFareInfo", prizes_}}) {}

void ActivityWelFareHelper::begin() {
  m_iMatchCount = m_iDailyCount = 0;
  tasks_.fill(kToCome);
  prizes_.fill(0);
}

int ActivityWelFareHelper::status(Task task, int level) const {
  return level < 1 || level > kLevels ? 0 : tasks_[task * kLevels + level - 1];
}

int ActivityWelFareHelper::need(Task task, int level) {
  return task == kMatch ? kMatches[level - 1] : level;
}

int ActivityWelFareHelper::count(Task task) const {
  if (task == kMedal) return MedalLevelHelper::share()->getMedalLevel();
  return task == kMatch ? m_iMatchCount : m_iDailyCount;
}

void ActivityWelFareHelper::reach(Task task) {
  for (int level = 1; level <= kLevels; ++level) {
    int32_t& status = tasks_[task * kLevels + level - 1];
    if (status == kToCome && count(task) >= need(task, level)) status = kReached;
  }
  changed();
}

void ActivityWelFareHelper::countMedals() {
  int medal = std::min(MedalLevelHelper::share()->getMedalLevel(), kLevels);
  if (isOpen() && medal > 0 && status(kMedal, medal) == kToCome) reach(kMedal);
}

void ActivityWelFareHelper::AddMatchCount() {
  if (!isOpen()) return;
  ++m_iMatchCount;
  reach(kMatch);
}

void ActivityWelFareHelper::AddDailyCount() {
  int days = isOpen() ? signedSince(day()) : 0;
  if (days <= m_iDailyCount) return;
  m_iDailyCount = days;
  reach(kDaily);
}

void ActivityWelFareHelper::SetMedalStatus(int level, uint8_t mark) {
  if (!isOpen() || level < 1 || level > kLevels) return;
  tasks_[kMedal * kLevels + level - 1] = mark;
  changed();
}

int ActivityWelFareHelper::level() const {
  int level = 1;
  while (level < kLevels && isPrizeTaken(level)) ++level;
  return level;
}

void ActivityWelFareHelper::stamp(Task task) {
  int32_t& status = tasks_[task * kLevels + level() - 1];
  if (status != kReached) return;
  status = kStamped;
  changed();
}

SeaPrizeInfo ActivityWelFareHelper::GetPrizeWelFareInfo(int level) {
  constexpr SeaPrizeInfo kPrizes[kLevels] = {{kLastGoldPrize, 2000},     {kLastGoldPrize, 5000},
                                             {kFirstDrillPrize, 1},      {kFirstDrillPrize + 1, 1},
                                             {kFirstDrillPrize + 2, 1},  {kFirstBoxBombPrize + 2, 1},
                                             {kFirstBoxBombPrize + 3, 1}};
  return kPrizes[std::clamp(level, 1, kLevels) - 1];
}

bool ActivityWelFareHelper::isPrizeDue(int level) const {
  return !isPrizeTaken(level) && status(kMedal, level) == kStamped && status(kMatch, level) == kStamped &&
         status(kDaily, level) == kStamped;
}

void ActivityWelFareHelper::take(int level) {
  constexpr int kFirstUse = 1900;
  if (level < 1 || level > kLevels || !isPrizeDue(level)) return;
  prizes_[level - 1] = 1;
  changed();
  SeaPrizeInfo won = GetPrizeWelFareInfo(level);
  Prizes::give({won});
  tell(WelFareAnswer{won});
  PanStatisticsHelper::share()->useFunction(kFirstUse + level,
                                            static_cast<int>(won.count * worthOf(won.type)));
}

bool ActivityWelFareHelper::IsGetActiveTaskPrize() {
  int now = level();
  if (isPrizeTaken(now)) return false;
  return isPrizeDue(now) || status(kMedal, now) == kReached || status(kMatch, now) == kReached ||
         status(kDaily, now) == kReached;
}

// The prize is also given when the player forgot to stamp a task.
SeaPrizes ActivityWelFareHelper::takeRest() {
  SeaPrizes rest;
  for (int level = 1; level <= kLevels; ++level) {
    bool isReached = status(kMedal, level) && status(kMatch, level) && status(kDaily, level);
    if (!isReached || isPrizeTaken(level)) continue;
    prizes_[level - 1] = 1;
    rest.push_back(GetPrizeWelFareInfo(level));
  }
  return rest;
}
