#include <gtest/gtest.h>

#include <cstdlib>

#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "support/NewDevice.h"

namespace {

constexpr int64_t kDay = 24 * 3600;

class DateTest : public testing::Test {
 protected:
  DateTest() {
    setenv("TZ", "Europe/Berlin", 1);  // a calendar with daylight saving
    tzset();
  }
  static int64_t at(const char* text) { return DateHelper::StrToTime(text); }

  NewDevice device_;
};

TEST_F(DateTest, ReadsAndWritesTheLocalCalendar) {
  for (const char* text : {"2019-8-20 09:05:00", "2026-3-29 03:00:00", "2026-12-31 23:59:59"}) {
    EXPECT_EQ(DateHelper::FormatToTime(at(text)), text);
  }
  EXPECT_EQ(DateHelper::FormatToDay(at("2019-8-20")), "2019-8-20");
  EXPECT_EQ(at("2019-8-20"), 1566252000);
  EXPECT_EQ(at("2019-8-20 9:5:0"), 1566252000 + 9 * 3600 + 300);
  for (const char* broken : {"", "x", "0-0-0", "99999999999-1-1", "-5-1-1"})
    EXPECT_EQ(at(broken), 0) << broken;
  EXPECT_EQ(DateHelper::FormatToHour(36000), "10:00:00");
  EXPECT_EQ(DateHelper::FormatToHour(3599), "00:59:59");
}

TEST_F(DateTest, KnowsSameDayWeekAndHalfHour) {
  EXPECT_FALSE(DateHelper::CheckSameDate(at("2026-3-1 23:59:59"), at("2026-3-2")));
  EXPECT_TRUE(DateHelper::CheckSameDate(at("2026-3-2"), at("2026-3-2 23:59:59")));
  EXPECT_FALSE(DateHelper::CheckSameDate(at("2025-3-2"), at("2026-3-2")));

  struct Case {
    const char *now, *then;
    bool same;
  };
  for (const Case& each : {Case{"2026-3-8 20:00:00", "2026-3-2", true},  // Sunday, and the Monday before
                           {"2026-3-9 00:00:00", "2026-3-8 23:59:59", false},  // Monday, and the day before
                           {"2026-3-9 10:00:00", "2026-3-2 10:00:00", false},
                           {"2026-3-9 10:00:00", "2026-3-2 10:00:01", true},
                           {"2026-3-4", "2026-3-4 00:00:01", false}}) {  // later than now
    DateHelper::share()->setWebTime(static_cast<uint32_t>(at(each.now)));
    EXPECT_EQ(DateHelper::CheckSameWeek(at(each.then)), each.same) << each.now;
  }

  int64_t now = at("2026-3-2 12:00:00");
  engine::Clock::startScripted(now);
  DateHelper::share()->setWebTime(static_cast<uint32_t>(now));
  EXPECT_TRUE(DateHelper::CheckSameHalfHour(now + 1799));
  EXPECT_FALSE(DateHelper::CheckSameHalfHour(now - 1800));
  EXPECT_TRUE(DateHelper::CheckSameDate(now + kDay / 2 - 1));
  EXPECT_FALSE(DateHelper::CheckSameDate(now + kDay / 2));
}

TEST_F(DateTest, TakesOnlyAWholeTimeThatCanBeForAnAnswer) {
  DateHelper* dates = DateHelper::share();
  const uint32_t answers[] = {0, 1772445600};
  const uint32_t neverSet = 946684800;  // the year 2000
  dates->OnEventTCPSocketRead({5, 2}, &answers[0], 4);
  dates->OnEventTCPSocketRead({5, 2}, &neverSet, 4);
  dates->OnEventTCPSocketRead({5, 2}, &answers[1], 3);
  dates->OnEventTCPSocketRead({5, 1}, &answers[1], 4);
  EXPECT_EQ(DateHelper::GetWebTime(), 0u);
  dates->OnEventTCPSocketRead({5, 2}, &answers[1], 4);
  EXPECT_EQ(DateHelper::GetWebTime(), answers[1]);
}

}  // namespace
