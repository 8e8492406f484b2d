#include "activities/calendar/Period.h"

#include <chrono>
#include <cstdio>

#include "core/DateHelper.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

using namespace std::chrono;

namespace {

struct Date {
  int year = 0;
  int month = 0;
  int day = 0;

  bool exists() const { return year >= 0 && month >= 1 && month <= 12 && day >= 1 && day <= 31; }
  // `thisYear` is the year of a date that comes every year.
  int64_t dayNumber(int thisYear) const {
    sys_days date = std::chrono::year(year == 0 ? thisYear : year) / month / day;
    return date.time_since_epoch().count();
  }
};

year_month_day dateOf(int64_t day) {
  return sys_days(days(day));
}

std::string textOf(int64_t day) {
  year_month_day date = dateOf(day);
  return engine::format("%d.%u.%u", static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                        static_cast<unsigned>(date.day()));
}

}  // namespace

int64_t Period::secondsLeft(int64_t now) const {
  constexpr int64_t kDay = 24 * 3600;
  return *this ? (last - DateHelper::DayNumber(now)) * kDay + DateHelper::secondsToMidnight(now) : 0;
}

std::string Period::text() const {
  return *this ? textOf(first) + "-" + textOf(last) : "";
}

Period Period::of(const std::string& text, int64_t today) {
  Date from, to;
  int read = std::sscanf(text.c_str(), "%9d.%9d.%9d -%9d.%9d.%9d", &from.year, &from.month, &from.day,
                         &to.year, &to.month, &to.day);
  if (read != 6 || !from.exists() || !to.exists()) {
    if (!text.empty() && engine::Log::firstTime("dates " + text))
      engine::Log::error("An event's dates must look like 0.5.1-0.5.7: %s", text.c_str());
    return {};
  }
  int thisYear = static_cast<int>(dateOf(today).year());
  // A period over New Year ends in the year after the one in which it began.
  bool turnsTheYear = to.dayNumber(2000) < from.dayNumber(2000);
  auto beginningIn = [&](int year) {
    return Period{from.dayNumber(year), to.dayNumber(turnsTheYear ? year + 1 : year)};
  };
  Period last = beginningIn(thisYear - 1);
  return last.holds(today) ? last : beginningIn(thisYear);
}
