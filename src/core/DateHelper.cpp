#include "core/DateHelper.h"

#include <array>
#include <chrono>
#include <cstdio>
#include <cstring>
#include <ctime>
#include <limits>

#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/files/KeyValueStore.h"
#include "net/service/LobbySocketSink.h"

namespace {

constexpr float kRetryStep = 3;  // seconds by which each wait for an answer is longer than the last
constexpr int64_t kWeek = 7 * 24 * 3600;
constexpr int64_t kHalfHour = 1800;
constexpr int64_t kEarliest = 1735689600;  // 2025: a clock that shows less was never set

// By how many seconds the device's clock is late, as the network said last.
constexpr char kLate[] = "__CLOCK_IS_LATE__";

// Monday = 1 to Sunday = 7.
int weekday(int64_t seconds) {
  int day = engine::Clock::local(seconds).tm_wday;
  return day == 0 ? 7 : day;
}

}  // namespace

DateHelper* DateHelper::share() {
  static DateHelper* helper = nullptr;
  if (!helper) {
    helper = new DateHelper;
    helper->retain();
    engine::Scheduler::once({helper, &DateHelper::sendWebTime}, 0);
    engine::Scheduler::every({helper, &DateHelper::secondPassed}, 1);
  }
  return helper;
}

uint32_t DateHelper::GetWebTime() {
  if (answered_ == 0) return 0;
  return answered_ + static_cast<uint32_t>((engine::Clock::milliseconds() - answeredAt_) / 1000);
}

int32_t DateHelper::now() {
  if (answered_ != 0) return static_cast<int32_t>(GetWebTime());
  int64_t device = GetSystemSecond();
  return device < kEarliest ? 0 : static_cast<int32_t>(device + engine::KeyValueStore::number(kLate));
}

int32_t DateHelper::GetSystemSecond() {
  return static_cast<int32_t>(engine::Clock::now().seconds);
}

int32_t DateHelper::GetSystemSS() {
  engine::Moment now = engine::Clock::now();
  return static_cast<int32_t>(static_cast<uint32_t>(now.seconds * 1000 + now.microseconds / 1000));
}

int64_t DateHelper::secondsToMidnight(int64_t from) {
  std::tm time = engine::Clock::local(from);
  return 24 * 3600 - (time.tm_hour * 3600 + time.tm_min * 60 + time.tm_sec);
}

std::string DateHelper::FormatToDay(int64_t seconds) {
  std::tm day = engine::Clock::local(seconds);
  return engine::format("%d-%d-%d", day.tm_year + 1900, day.tm_mon + 1, day.tm_mday);
}

std::string DateHelper::FormatToTime(int64_t seconds) {
  std::tm time = engine::Clock::local(seconds);
  return FormatToDay(seconds) + engine::format(" %02d:%02d:%02d", time.tm_hour, time.tm_min, time.tm_sec);
}

std::string DateHelper::FormatToHour(int64_t seconds) {
  return engine::format("%02d:%02d:%02d", static_cast<int>(seconds / 3600),
                        static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
}

std::string DateHelper::GetDay() {
  return FormatToDay(GetWebTime());
}

std::string DateHelper::GetTime() {
  return FormatToTime(now());
}

uint32_t DateHelper::StrToTime(const std::string& text) {
  std::tm time = {};
  std::sscanf(text.c_str(), "%9d-%9d-%9d %9d:%9d:%9d", &time.tm_year, &time.tm_mon, &time.tm_mday,
              &time.tm_hour, &time.tm_min, &time.tm_sec);
  time.tm_year -= 1900;
  time.tm_mon -= 1;
  time.tm_isdst = -1;  // mktime() finds out whether it is summer time
  int64_t seconds = std::mktime(&time);
  return seconds < 0 || seconds > std::numeric_limits<uint32_t>::max() ? 0 : static_cast<uint32_t>(seconds);
}

int64_t DateHelper::DayNumber(int64_t seconds) {
  // Every shot and catch asks for the day. All clocks of the world change on the quarter of an hour, so the
  // day of each quarter can be cached.
  constexpr int64_t kQuarter = 900;
  struct Entry {
    int64_t quarter = std::numeric_limits<int64_t>::min();
    int64_t day = 0;
  };
  static std::array<Entry, 64> known;
  int64_t quarter = seconds / kQuarter;
  Entry& entry = known[static_cast<uint64_t>(quarter) % known.size()];
  if (entry.quarter != quarter) {
    std::tm date = engine::Clock::local(seconds);
    using namespace std::chrono;
    sys_days day = year(date.tm_year + 1900) / month(static_cast<unsigned>(date.tm_mon + 1)) /
                   static_cast<unsigned>(date.tm_mday);
    entry = {quarter, day.time_since_epoch().count()};
  }
  return entry.day;
}

bool DateHelper::CheckSameDate(int64_t a, int64_t b) {
  return DayNumber(a) == DayNumber(b);
}

bool DateHelper::CheckSameDate(int64_t time) {
  return CheckSameDate(time, now());
}

bool DateHelper::CheckSameWeek(int64_t time) {
  int64_t now = GetWebTime();
  return now >= time && now - time < kWeek && weekday(now) >= weekday(time);
}

bool DateHelper::CheckSameHalfHour(int64_t time) {
  int64_t away = time - engine::Clock::now().seconds;
  return away > -kHalfHour && away < kHalfHour;
}

void DateHelper::secondPassed(float) {
  notice::SecondPassed.post();
}

void DateHelper::onForeground() {
  requests_ = 0;
  sendWebTime(0);
}

void DateHelper::sendWebTime(float) {
  LobbySocketSink::share()->SendMobileData(this, LobbySocketSink::kNetTime);
  ++requests_;
  engine::Scheduler::stop({this, &DateHelper::sendWebTime});
  if (answered_ == 0) engine::Scheduler::once({this, &DateHelper::sendWebTime}, kRetryStep * requests_);
}

void DateHelper::setWebTime(uint32_t seconds) {
  answered_ = seconds;
  answeredAt_ = engine::Clock::milliseconds();
  int64_t device = GetSystemSecond();
  if (device >= kEarliest) engine::KeyValueStore::setNumber(kLate, static_cast<int32_t>(seconds - device));
  engine::Scheduler::stop({this, &DateHelper::sendWebTime});
  notice::NetTimeFinish.post();
  notice::UpdateCalendar.post();
}

bool DateHelper::OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) {
  uint32_t seconds = 0;
  if (command.sub != LobbySocketSink::kNetTime || size < sizeof seconds) return true;
  std::memcpy(&seconds, data, sizeof seconds);
  if (seconds >= kEarliest) setWebTime(seconds);
  return true;
}
