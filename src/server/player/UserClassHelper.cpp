#include "server/player/UserClassHelper.h"

#include <algorithm>
#include <limits>
#include <string>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/Json.h"
#include "engine/base/Scheduler.h"
#include "server/PanStatisticsHelper.h"

namespace {

constexpr float kTick = 5;         // seconds between two looks at the play time
constexpr int kNeverPaid = 10000;  // days
constexpr int kMostDays = 100000;
constexpr int kTotalClassCounter = 2000;  // usage counters of the classes
constexpr int kPeriodClassCounter = 2100;

// What the rules for a class look at.
struct Habits {
  int64_t playTime;  // seconds
  int64_t shots;
  int64_t payMoney;
  int daysSincePaying;
  int64_t gold;  // at the first shot of a day
  int64_t moneyADay;
  int64_t playTimeADay;
};

UserClassHelper::Class classOf(const Habits& habits) {
  constexpr int64_t kFastShooter = 120;  // shots a minute
  constexpr int64_t kRich = 500000;
  constexpr int64_t kBigSpender = 200;
  constexpr int64_t kShortTime = 420;  // seconds a day
  constexpr int64_t kLongTime = 1500;
  using enum UserClassHelper::Class;
  if (habits.playTime == 0) return habits.payMoney > 0 ? kPaysLittle : kNewPlayer;
  if (habits.shots * 60 / habits.playTime < kFastShooter) {
    if (habits.daysSincePaying < 8) return kSlowAndPays;
    return habits.gold < kRich ? kSlowAndPoor : kSlowAndRich;
  }
  if (habits.daysSincePaying < 4) return habits.moneyADay < kBigSpender ? kPaysLittle : kPaysMuch;
  if (habits.playTimeADay < kShortTime) return kShortPlay;
  return habits.playTimeADay < kLongTime ? kMiddlePlay : kLongPlay;
}

}  // namespace

// The counters' names in the file; those of the period end in "Last".
const UserClassHelper::Key UserClassHelper::kKeys[] = {
    {"iTime", &History::playTime},
    {"iPayMoney", &History::payMoney},
    {"iLastPayTime", &History::lastPayTime},
    {"iPlayDayCount", &History::playDays},
    {"iLastPlayTime", &History::lastPlayTime},
    {"iChangeCannon", &History::cannonChanges},
    {"iFireCount", &History::shots},
    {"iFishTimeSum", &History::fishValue},
    {"iFishCount", &History::fish},
    {"iFirstTime", &History::firstTime},
};

UserClassHelper* UserClassHelper::share() {
  if (!g_pUserClassHelper) new UserClassHelper;
  return g_pUserClassHelper;
}

UserClassHelper::UserClassHelper() {
  g_pUserClassHelper = this;
  retain();
  engine::Scheduler::every({this, &UserClassHelper::countTime}, kTick);
  load();
}

void UserClassHelper::stopGame() {
  save();
  playing_ = false;
}

void UserClassHelper::countTime(float seconds) {
  if (!playing_) return;
  count(&History::playTime, static_cast<int>(seconds));
  save();
}

void UserClassHelper::fire(int, int64_t score) {
  if (Days::hasBegun(total_.lastPlayTime, DateHelper::now(), file_)) beginDay(score);
  count(&History::shots, 1);
  save();
  playing_ = true;
}

void UserClassHelper::beginDay(int64_t score) {
  int32_t now = DateHelper::now();
  dayScore_ = score;
  scoreSum_ += score;
  if (total_.firstTime != 0) {
    setLastClass(score);
    PanStatisticsHelper* statistics = PanStatisticsHelper::share();
    statistics->useFunction(kTotalClassCounter + getTypeBySum(), 0);
    if (periodClass_ != kNotComputed) statistics->useFunction(kPeriodClassCounter + periodClass_, 0);
    period_.playTime = period_.payMoney = period_.cannonChanges = 0;
    period_.shots = period_.fishValue = period_.fish = 0;
  } else {
    total_.firstTime = now;
  }
  ++total_.playDays;
  total_.lastPlayTime = now;
}

void UserClassHelper::count(int32_t History::* counter, int amount) {
  for (History* history : {&total_, &period_}) {
    int64_t sum = int64_t{history->*counter} + amount;
    history->*counter =
        static_cast<int32_t>(std::clamp<int64_t>(sum, 0, std::numeric_limits<int32_t>::max()));
  }
}

void UserClassHelper::payMoney(int money) {
  count(&History::payMoney, money);
  total_.lastPayTime = period_.lastPayTime = DateHelper::now();
  save();
}

void UserClassHelper::setLastClass(int64_t score) {
  if (periodClass_ != kNotComputed && !Days::isOver(period_.lastPlayTime, DateHelper::now())) return;
  dayScore_ = score;
  period_.lastPlayTime = DateHelper::now();
  periodClass_ = kNotComputed;
  periodClass_ = getTypeByLast();
  save();
}

UserClassHelper::Class UserClassHelper::getTypeBySum() const {
  int days = std::max(total_.playDays, 1);
  return classOf({.playTime = total_.playTime,
                  .shots = total_.shots,
                  .payMoney = total_.payMoney,
                  .daysSincePaying = getDay(total_.lastPayTime, DateHelper::now()),
                  .gold = scoreSum_ / days,
                  .moneyADay = total_.payMoney / days,
                  .playTimeADay = total_.playTime / days});
}

UserClassHelper::Class UserClassHelper::getTypeByLast() const {
  if (total_.firstTime != 0 && DateHelper::CheckSameDate(total_.firstTime)) return kNewPlayer;
  if (periodClass_ != kNotComputed) return static_cast<Class>(periodClass_);
  return classOf({.playTime = period_.playTime,
                  .shots = period_.shots,
                  .payMoney = period_.payMoney,
                  .daysSincePaying = getDay(total_.lastPayTime, DateHelper::now()),
                  .gold = dayScore_,
                  .moneyADay = period_.payMoney,
                  .playTimeADay = period_.playTime});
}

int UserClassHelper::getDay(int from, int to) {
  return from == 0 ? kNeverPaid : static_cast<int>(DateHelper::DayNumber(to) - DateHelper::DayNumber(from));
}

void UserClassHelper::load() {
  Json::Value state = file_.load();
  for (const Key& key : kKeys) {
    total_.*key.counter = json::number32(state, key.name);
    period_.*key.counter = json::number32(state, (std::string(key.name) + "Last").c_str());
  }
  total_.playDays = std::clamp(total_.playDays, 0, kMostDays);
  periodClass_ = json::number32(state, "m_emLast", kNotComputed);
  if (periodClass_ < 0 || periodClass_ > kNewPlayer) periodClass_ = kNotComputed;
}

void UserClassHelper::save() {
  file_.save();
}

Json::Value UserClassHelper::state() const {
  Json::Value state;
  for (const Key& key : kKeys) {
    state[key.name] = total_.*key.counter;
    state[std::string(key.name) + "Last"] = period_.*key.counter;
  }
  state["m_emLast"] = periodClass_;
  return state;
}
