#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>
#include <vector>

#include "server/sea/ServerTimer.h"

using testing::ElementsAre;

namespace {

struct Timers : ServerTimer {
  std::vector<int> fired;
  std::function<void(int)> then = [](int) {};

  void OnTimerEvent(int id, int) override {
    fired.push_back(id);
    then(id);
  }
};

}  // namespace

TEST(ServerTimer, FiresOnceForEachPeriodThatHasPassed) {
  Timers timers;
  timers.SetTimer(1, 100, ServerTimer::kForever);
  timers.SetTimer(2, 100, 2);
  timers.SetTimerOnce(3, 100);
  timers.SetTimer(4, 0, 1);
  timers.SetTimer(5, 100, 0);
  timers.UpdateTimer(99);
  EXPECT_THAT(timers.fired, ElementsAre());
  EXPECT_EQ(timers.GetTimerLeftTime(1), 1);
  timers.UpdateTimer(301);
  EXPECT_THAT(timers.fired, ElementsAre(1, 1, 1, 1, 2, 2, 3));
  EXPECT_EQ(timers.GetTimerLeftTime(2), ServerTimer::kNoTimer);
  EXPECT_EQ(timers.GetTimerLeftTime(4), ServerTimer::kNoTimer);
}

TEST(ServerTimer, TheTableMayChangeInsideAFiring) {
  Timers timers;
  timers.SetTimer(1, 10, ServerTimer::kForever);
  timers.SetTimer(2, 10, ServerTimer::kForever);
  timers.then = [&](int id) {
    if (id == 1) {
      for (int other = 10; other < 100; ++other) timers.SetTimer(other, 1, 1);
      timers.SetTimer(1, 10, ServerTimer::kForever);
      timers.KillTimer(2);
    }
  };
  timers.UpdateTimer(30);
  EXPECT_THAT(timers.fired, ElementsAre(1)) << "setting a timer anew ends the old one, and new timers wait";
  timers.then = [](int) {};
  timers.fired.clear();
  timers.UpdateTimer(10);
  EXPECT_EQ(timers.fired.size(), 91u);
}

TEST(ServerTimer, ShiftsAllOrOnlyTheFirstLivingOne) {
  Timers timers;
  timers.SetTimerOnce(1, 10);
  timers.SetTimerOnce(1, 20);  // the first one is dead now, but still in the table
  timers.SetTimerOnce(2, 20);
  timers.AddTime(100, 0);
  timers.AddTime(-100, 1);
  EXPECT_EQ(timers.GetTimerLeftTime(1), 20);
  EXPECT_EQ(timers.GetTimerLeftTime(2), 120);
}
