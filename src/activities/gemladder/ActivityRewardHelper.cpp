#include "activities/gemladder/ActivityRewardHelper.h"

#include <algorithm>
#include <span>

#include "activities/calendar/Events.h"
#include "activities/exchange/PayAwardHelper.h"
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/ScriptWords.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Text.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

namespace {

// Whether the number is one of the exchange's prizes.
bool isPrize(int kind) {
  return (kind >= 0 && kind <= 27) || kind == 99 ||
         (kind >= kFirstSeasonToolPrize && kind <= kLastSeasonToolPrize);
}

// Reads two parallel lists, how many and of what. Prizes of the same kind are merged.
SeaPrizes prizesOf(const std::vector<int32_t>& counts, const std::vector<int32_t>& kinds) {
  SeaPrizes prizes;
  for (size_t i = 0; i < std::min({counts.size(), kinds.size(), size_t{ActivityRewardHelper::kMostPrizes}});
       ++i) {
    if (counts[i] < 1 || !isPrize(kinds[i])) continue;
    Prizes::add(prizes, {PayAwardHelper::PayAwardPrizeId2SeaPrizeId(kinds[i]), counts[i]});
  }
  return prizes;
}

}  // namespace

ActivityRewardHelper* ActivityRewardHelper::instance() {
  static auto* event = new ActivityRewardHelper;
  return event;
}

ActivityRewardHelper* ActivityRewardHelper::share() {
  ActivityRewardHelper* ladder = instance();
  if (!ladder->isRead_) ladder->LoadARCfg();
  ladder->look();
  ladder->UpdateAR();
  return ladder;
}

void ActivityRewardHelper::registerFeature() {
  instance();  // from now on the ladder counts the gems that are bought
  Requests::lobby().answer<RechargeRequest>([](const RechargeRequest& request) { share()->take(request); });
  // `give recharge 0`: the ladder of the first season is open from today on, for a week.
  ScriptWords::give("recharge", [](const ScriptValues& values) {
    int64_t today = DateHelper::DayNumber(DateHelper::GetWebTime());
    share()->openings_ = {{static_cast<int>(values.number(0)), Dates(Period{today, today + 6}.text())}};
  });
}

ActivityRewardHelper::ActivityRewardHelper()
    : DatedEvent(event::kRecharge, "ActivityReward",
                 {{"m_iEntranceIndex", &m_iEntranceIndex},
                  {"m_iTodayPay", &counted_[kTodayPay]},
                  {"m_iTodayPayRewardTime", &m_iTodayPayRewardTime},
                  {"g_TodayPayRewardInfo", std::span<int32_t>(status_[kTodayPay])},
                  {"m_iTotalPay", &counted_[kTotalPay]},
                  {"g_TotalPayRewardInfo", std::span<int32_t>(status_[kTotalPay])},
                  {"m_iDaysPay", &counted_[kDaysPay]},
                  {"m_iDaysPayTime", &m_iDaysPayTime},
                  {"g_DaysPayRewardInfo", std::span<int32_t>(status_[kDaysPay])},
                  {"cycle", &cycle_}}) {
  notice::GemsBought.listen({this, &ActivityRewardHelper::onGemsBought});
}

// --- When it is open, and what it gives ---

void ActivityRewardHelper::LoadARCfg() {
  constexpr int kRanges = 5;
  isRead_ = true;
  ReadIniHelper file;
  file.ReadFileData("HolidayActive_New.ini");
  for (int period = 0; period < kPeriods; ++period) {
    for (int i = 0; i < kRanges; ++i) {
      std::string days = file.GetValueStr(engine::format("ActiveReward%d_%d", period, i), "0");
      if (!days.empty()) openings_.push_back({period, Dates(days)});
    }
  }
  LoadActivityRewardCfg();
}

void ActivityRewardHelper::LoadActivityRewardCfg() {
  ReadIniHelper file;
  file.ReadFileData("ActivityReward.ini");
  for (int period = 0; period < kPeriods; ++period) {
    std::string section = std::to_string(period);
    for (int column = 0; column < kColumns; ++column) {
      auto list = [&](const std::string& key) { return file.readSplitInt(key, section); };
      auto number = [&](const char* key) { return file.GetValueInt(engine::format(key, column), section); };
      std::vector<int32_t> needs = list(engine::format("iRewardTitle%d", column));
      needs.resize(std::clamp(number("iPartCount%d"), 0, kMostSteps));
      ActivityRewardCfg::Column& read = configs_[period].columns[column];
      read.iLastPartIndex = std::max(number("iLastPartIndex%d"), 0);
      for (int32_t need : needs) {
        int step = static_cast<int>(read.steps.size());
        read.steps.push_back({need, prizesOf(list(engine::format("ARewardNum%d_%d", column, step)),
                                             list(engine::format("ARewardIndex%d_%d", column, step)))});
      }
    }
  }
}

const ActivityRewardCfg& ActivityRewardHelper::config() const {
  return configs_[m_iEntranceIndex < kPeriods ? m_iEntranceIndex : 0];
}

// Should two periods overlap, the one that is under way goes on.
const ActivityRewardHelper::Opening* ActivityRewardHelper::opening() const {
  if (DateHelper::GetWebTime() == 0) return nullptr;
  const Opening* open = nullptr;
  int64_t today = DateHelper::DayNumber(DateHelper::GetWebTime());
  for (const Opening& each : openings_) {
    if (!each.dates.on(today).holds(today)) continue;
    if (!open || each.period == m_iEntranceIndex) open = &each;
  }
  return open;
}

Period ActivityRewardHelper::present() const {
  const Opening* open = opening();
  return open ? open->dates.on(DateHelper::DayNumber(DateHelper::GetWebTime())) : Period{};
}

int64_t ActivityRewardHelper::secondsLeft() const {
  return present().secondsLeft(DateHelper::GetWebTime());
}

// --- What the player has paid and taken ---

void ActivityRewardHelper::begin() {
  if (const Opening* open = opening()) m_iEntranceIndex = open->period;
  m_iTodayPayRewardTime = m_iDaysPayTime = cycle_ = 0;
  std::ranges::fill(counted_, 0);
  for (auto& column : status_) std::ranges::fill(column, kToCome);
}

void ActivityRewardHelper::UpdateAR() {
  if (!isOpen()) return;
  if (Days::hasBegun(m_iTodayPayRewardTime, DateHelper::GetWebTime(), file())) startAnew(kTodayPay);
  int days = static_cast<int>(steps(kDaysPay).size());
  int cycle = days == 0 ? 0 : day() / days;
  if (cycle == cycle_) return;
  cycle_ = cycle;
  startAnew(kTotalPay);
  startAnew(kDaysPay);
}

void ActivityRewardHelper::startAnew(int column) {
  SeaPrizes rest = takeRest(column);
  counted_[column] = 0;
  std::ranges::fill(status_[column], kToCome);
  giveLate(rest);
  changed();
}

void ActivityRewardHelper::onGemsBought(int gems) {
  share();
  if (!isOpen()) return;
  add(kTodayPay, gems);
  add(kTotalPay, gems);
  if (Days::hasBegun(m_iDaysPayTime, DateHelper::GetWebTime(), file())) add(kDaysPay, 1);
  changed();
}

void ActivityRewardHelper::add(int column, int n) {
  addTo(counted_[column], n);
  for (size_t step = 0; step < steps(column).size(); ++step) {
    int32_t& status = status_[column][step];
    if (status == kToCome && counted_[column] >= steps(column)[step].need) status = kReached;
  }
}

int ActivityRewardHelper::stepsInSight(int column) const {
  int all = static_cast<int>(steps(column).size());
  int last = config().columns[column].iLastPartIndex;
  while (last < all - 1 && steps(column)[last].need <= counted_[column]) ++last;
  return std::min(last + 1, all);
}

void ActivityRewardHelper::take(const RechargeRequest& request) {
  constexpr int kFirstUse[] = {1'010'000, 1'000'100, 1'000'001};
  constexpr int kUseStep[] = {10'000, 100, 1};
  auto [column, step] = request;
  bool exists = column >= 0 && column < kColumns && step >= 0 && step < std::ssize(steps(column));
  if (!exists || status(column, step) != kReached) return;
  status_[column][step] = kTaken;
  changed();
  Prizes::give(steps(column)[step].prizes);
  tell(RechargeAnswer{column, step});
  PanStatisticsHelper::share()->useFunction(kFirstUse[column] + kUseStep[column] * step, 0);
}

bool ActivityRewardHelper::IsGetActiveTaskPrize() {
  for (int column = 0; column < kColumns; ++column) {
    for (int step = 0; step < std::ssize(steps(column)); ++step) {
      if (status(column, step) == kReached) return true;
    }
  }
  return false;
}

SeaPrizes ActivityRewardHelper::takeRest() {
  SeaPrizes rest;
  for (int column = 0; column < kColumns; ++column) {
    SeaPrizes more = takeRest(column);
    rest.insert(rest.end(), more.begin(), more.end());
  }
  return rest;
}

SeaPrizes ActivityRewardHelper::takeRest(int column) {
  SeaPrizes rest;
  for (size_t step = 0; step < steps(column).size(); ++step) {
    if (status_[column][step] != kReached) continue;
    status_[column][step] = kTaken;
    const SeaPrizes& prizes = steps(column)[step].prizes;
    rest.insert(rest.end(), prizes.begin(), prizes.end());
  }
  return rest;
}
