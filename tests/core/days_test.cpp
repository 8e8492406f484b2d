#include "core/Days.h"

#include <gtest/gtest.h>

#include "core/DateHelper.h"
#include "support/EarlierRun.h"
#include "support/NewDevice.h"

namespace {

const auto kNoon = static_cast<int32_t>(DateHelper::StrToTime("2026-3-2 12:00:00"));  // on the device's clock
constexpr int32_t kDay = 24 * 3600;

// A gift that can be taken once a day, and is saved as features save theirs.
struct Gift {
  int32_t day = 0;
  std::string dayText;
  bool taken = false;
  StateFile file{"Gift.dat", {{"day", &day}, {"dayText", &dayText}, {"taken", &taken}}};

  Gift() { file.load(); }
  ~Gift() { engine::Files::flush(); }  // the file reads the gift's members when it is written
  bool take() {
    if (Days::hasBegun(day, DateHelper::now(), file)) taken = false;
    if (taken) return false;
    taken = true;
    file.save();
    return true;
  }
};

}  // namespace

TEST(Days, EachBringsItsGiftOnce) {
  NewDevice device;
  Gift gift;
  struct {
    const char* what;
    int days;  // after the first visit
    bool won;
  } visits[] = {{"the first visit", 0, true},     {"the same day", 0, false},    {"the next day", 1, true},
                {"a clock far ahead", 400, true}, {"the same", 400, false},      {"right again", 2, true},
                {"the same", 2, false},           {"and the day after", 3, true}};
  for (auto& visit : visits) {
    engine::Clock::startScripted(kNoon + visit.days * kDay);
    EXPECT_EQ(gift.take(), visit.won) << visit.what;
  }
}

TEST(Days, AreTheSameWithAndWithoutANetwork) {
  NewDevice device;
  int32_t today = kNoon;
  for (int32_t late : {600, -600, 10 * 3600, -10 * 3600, 10 * kDay, -10 * kDay}) {
    for (int start = 0; start < 12; ++start) {  // four starts a day; every third one has a network
      if (start % 4 == 0) today += kDay;
      int32_t now = today + start % 4 * 3 * 3600 - 600;
      earlierRun([&] {
        engine::Clock::startScripted(now - late);
        if (start % 3 == 0) DateHelper::share()->setWebTime(static_cast<uint32_t>(now));
        Gift gift;
        EXPECT_EQ(gift.take(), start % 4 == 0) << late << ", start " << start;
      });
    }
  }
}

TEST(Days, AClockThatWasNeverSetShowsNoDay) {
  NewDevice device;
  Gift gift;
  EXPECT_TRUE(gift.take());
  engine::Clock::startScripted(946684800);  // the year 2000
  EXPECT_FALSE(gift.take());
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 12:00:00"));
  EXPECT_FALSE(gift.take());
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-3 00:00:01"));
  EXPECT_TRUE(gift.take());
}

TEST(Days, ADayCanBeKeptAsAText) {
  NewDevice device;
  Gift gift;
  EXPECT_TRUE(Days::hasBegun(gift.dayText, DateHelper::now(), gift.file));
  EXPECT_FALSE(Days::hasBegun(gift.dayText, DateHelper::now(), gift.file));
  EXPECT_EQ(gift.dayText, "2026-3-2");
  engine::Clock::startScripted(kNoon + kDay);
  EXPECT_TRUE(Days::hasBegun(gift.dayText, DateHelper::now(), gift.file));
}

TEST(Days, WhatBeganInTheFutureBeginsNow) {
  NewDevice device;
  Gift gift;
  engine::Clock::startScripted(kNoon);
  gift.day = kNoon - 2 * kDay - 60;
  EXPECT_EQ(Days::since(gift.day, DateHelper::now(), gift.file), 2);
  EXPECT_EQ(Days::secondsSince(gift.day, DateHelper::now(), gift.file), 2 * kDay + 60);
  gift.day = kNoon + 90 * kDay;
  EXPECT_EQ(Days::secondsSince(gift.day, DateHelper::now(), gift.file), 0);
  engine::Clock::startScripted(kNoon + 3 * kDay);
  EXPECT_EQ(Days::since(gift.day, DateHelper::now(), gift.file), 3);
}
