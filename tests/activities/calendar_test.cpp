#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "engine/base/Log.h"
#include "net/download/AsynDownloadHelper.h"
#include "progression/LonePlayer.h"
#include "server/Talk.h"
#include "support/Gold.h"

namespace {

HolidayActiveHelper* calendar() {
  return HolidayActiveHelper::share();
}

// Registers, without a page, every event that may come and isn't registered yet.
void addAllEvents() {
  for (int number = 0; number < event::kNumbers; ++number) {
    bool isNever = number == 8 || number == event::kFishpond || number == event::kBallMatch ||
                   number == event::kPhonePrize;
    if (!isNever && !Events::find(number))
      Events::add(number, {[]() -> EventPage* { return nullptr; }, [] { return false; }});
  }
}

}  // namespace

// Lives through three years day by day, as a player who starts on 1 January 2027.
TEST_F(LonePlayer, FindsEventsOnEachDayOfThreeYears) {
  constexpr int kBought[] = {event::kPackADay, event::kGoldBack, event::kLuckyEggs};
  constexpr int kTurns[] = {event::kPackADay,     event::kGoldBack,   event::kShotsPay,
                            event::kRedEnvelopes, event::kLuckyWheel, event::kStarTime,
                            event::kCrazyWheel,   event::kLuckyEggs,  event::kFirstWeek};
  addAllEvents();
  at("2027-1-1 15:00:00");
  int quiet = 0;  // days in a row without a dated event
  for (int day = 0; day < 3 * 365 + 1; ++day) {
    std::string date = DateHelper::GetDay();
    std::vector<int> open = calendar()->openEvents();
    auto isIn = [](const auto& list, int event) {
      return std::find(std::begin(list), std::end(list), event) != std::end(list);
    };
    auto free = std::count_if(open.begin(), open.end(), [&](int event) { return !isIn(kBought, event); });
    EXPECT_GE(free, 2) << date;
    bool isFirstWeek = day < 7;  // with seven cards of its own
    auto dated = std::count_if(open.begin(), open.end(), [&](int event) {
      return !isIn(kTurns, event) && !(isFirstWeek && event == event::kSevenCards);
    });
    EXPECT_LE(dated, 1) << date;
    quiet = dated == 0 ? quiet + 1 : 0;
    EXPECT_LE(quiet, 10) << date;
    for (int event : open) {
      EXPECT_GT(calendar()->GetCountDown(event), 0) << date << " " << event;
      EXPECT_LE(calendar()->GetHolidayTaskTheDay(event), 21) << date << " " << event;
    }
    DateHelper::share()->setWebTime(DateHelper::GetWebTime() + 24 * 3600);
  }
}

TEST_F(LonePlayer, FindsAnEventOpenFromTheFirstMidnightToTheLast) {
  const struct {
    int event;
    const char* time;
    const char* dates;  // empty when the event is closed
    int day;
    int64_t left;
  } kMoments[] = {
      {event::kFestival, "2026-12-26 23:59:59", "", HolidayActiveHelper::kUnknownDay, 0},
      {event::kFestival, "2026-12-27 00:00:00", "2026.12.27-2027.1.5", 0, 10 * 86400},
      {event::kFestival, "2026-12-31 12:00:00", "2026.12.27-2027.1.5", 4, 5 * 86400 + 43200},
      {event::kFestival, "2027-1-5 23:59:59", "2026.12.27-2027.1.5", 9, 1},
      {event::kFestival, "2027-1-6 00:00:00", "", HolidayActiveHelper::kUnknownDay, 0},
      {event::kFishpond, "2027-1-6 00:00:00", "", HolidayActiveHelper::kUnknownDay, 0},
      // The events that take turns of twelve days count from the first start, on 20 December.
      {event::kRedEnvelopes, "2026-12-24 23:59:59", "2026.12.20-2026.12.24", 4, 1},
      {event::kStarTime, "2026-12-25 00:00:00", "2026.12.25-2026.12.31", 0, 7 * 86400},
      {event::kRedEnvelopes, "2027-1-1 00:00:00", "2027.1.1-2027.1.5", 0, 5 * 86400},
  };
  EXPECT_TRUE(calendar()->openEvents().empty());  // the date isn't known yet
  addAllEvents();
  at("2026-12-20 15:00:00");
  for (const auto& moment : kMoments) {
    at(moment.time);
    EXPECT_EQ(calendar()->GetHolidayActiveDate(moment.event), moment.dates) << moment.time;
    EXPECT_EQ(calendar()->GetHolidayTaskTheDay(moment.event), moment.day) << moment.time;
    EXPECT_EQ(calendar()->GetCountDown(moment.event), moment.left) << moment.time;
  }
}

TEST_F(LonePlayer, MayWriteAnyDatesIntoTheCalendar) {
  const int64_t today = DateHelper::DayNumber(DateHelper::StrToTime("2026-3-2 12:00:00"));
  for (const char* wrong : {"", "soon", "0.3.2", "2026.13.1-2026.13.9", "0.3.0-0.3.9", "2026.3.9-2026.3.1"})
    EXPECT_FALSE(Period::of(wrong, today)) << wrong;
  EXPECT_EQ(Period::of("0.2.20-0.3.4", today).text(), "2026.2.20-2026.3.4");
  EXPECT_EQ(Period::of("0.12.20-0.3.2", today).text(), "2025.12.20-2026.3.2");
  EXPECT_EQ(Period::of("2025.2.20 - 2025.3.4", today).text(), "2025.2.20-2025.3.4");
  int errors = engine::Log::errors();
  for (const char* dates : {"", "1.3-7.3", "1.3-7.3"}) Period::of(dates, today);
  EXPECT_EQ(engine::Log::errors(), errors + 1);  // the wrong dates are reported once

  addAllEvents();
  at("2026-3-2 12:00:00");
  EXPECT_FALSE(calendar()->IsOpenHolidayActive(event::kFlowers));
  save("HolidayActive_New.ini", "[0]\nActiveDate_NEW18_0 = 0.3.1-0.3.5\n");
  notice::DownloadFinish.post(std::string("HolidayActive_New.ini"));
  EXPECT_TRUE(calendar()->IsOpenHolidayActive(event::kFlowers));
}

// --- What all events have in common, shown with seven cards ---

namespace {

ActivityFishSignHelper* cards() {
  return ActivityFishSignHelper::share();
}

}  // namespace

TEST_F(LonePlayer, TurnsOneCardADayAndTakesItsPrizeOnce) {
  EXPECT_FALSE(cards()->CheckFishSign());  // the date isn't known yet
  at("2026-3-2 10:00:00");
  int64_t before = gold();
  cards()->sign();
  cards()->sign();
  EXPECT_EQ(cards()->firstCard(ActivityFishSignHelper::kClosed), 1);
  for (int card : {0, 0, 1, 7, -1}) ask(FishSignRequest{card});
  EXPECT_EQ(gold() - before, 1000);
  EXPECT_FALSE(cards()->IsGetActiveTaskPrize());
  at("2026-3-3 00:00:01");
  EXPECT_TRUE(cards()->IsGetActiveTaskPrize());
}

// An event that is over gives what was earned in it, once, whatever the clock says later.
TEST_F(LonePlayer, GetsWhatAnEventStillOwedHim) {
  at("2026-4-25 10:00:00");
  earlier([] {
    cards()->sign();
    EXPECT_TRUE(saved("FishSign2026-4-25.dat").isObject());
  });
  int64_t before = gold();
  at("2026-5-20 10:00:00");
  EXPECT_FALSE(calendar()->IsGetActiveTaskPrize(event::kSevenCards));
  EXPECT_EQ(gold() - before, 1000);
  SeaPrizes late = DatedEvent::takeLateGifts();
  ASSERT_EQ(late.size(), 1u);
  EXPECT_EQ(late[0].count, 1000);
  // A clock that is put back finds the card taken.
  at("2026-4-25 12:00:00");
  ask(FishSignRequest{0});
  EXPECT_EQ(cards()->GetFishSignStatus(0), ActivityFishSignHelper::kTaken);
  EXPECT_EQ(gold() - before, 1000);
}

// The player has drawn a four on three days of the first week.
TEST_F(LonePlayer, GetsTheFirstWeeksPrizeAfterItsEnd) {
  std::string tasks;
  for (int task = 0; task < 28; ++task) tasks += task % 4 == 0 && task < 12 ? ",{\"iPrizeNum\":4}" : ",{}";
  save("NewPlayerActive.dat", "{\"g_NewPlayerInfo\":[" + tasks.substr(1) + "]}");
  int64_t before = gold();
  for (const char* day : {"2026-3-2 10:00:00", "2026-3-8 23:59:59"}) {
    at(day);
    calendar()->waitingEvent();
  }
  EXPECT_EQ(gold(), before);
  at("2026-3-9 00:00:00");
  for (int look = 0; look < 2; ++look) calendar()->waitingEvent();
  EXPECT_EQ(gold() - before, 20'000);
  EXPECT_EQ(DatedEvent::takeLateGifts().size(), 1u);
}

TEST_F(LonePlayer, FindsAnEventAsItWasAfterAWrongClock) {
  at("2026-6-22 10:00:00");
  cards()->sign();
  at("2026-9-9 10:00:00");  // the next period has cards of its own
  EXPECT_EQ(cards()->firstCard(ActivityFishSignHelper::kClosed), 0);
  cards()->sign();
  at("2026-6-22 11:00:00");
  EXPECT_EQ(cards()->firstCard(ActivityFishSignHelper::kClosed), 1);
  EXPECT_FALSE(cards()->CheckFishSign());
  EXPECT_EQ(saved("FishSign2026-9-9.dat")["g_FishSignPrizeInfo"][0]["i"].asInt(),
            ActivityFishSignHelper::kTaken);  // paid when that day was over
}
