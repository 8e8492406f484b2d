#include <gtest/gtest.h>

#include "core/saved/Json.h"
#include "engine/base/Scheduler.h"
#include "net/usage/LogHelper.h"
#include "server/PanStatisticsHelper.h"
#include "support/NewDevice.h"

namespace {

class StatisticsTest : public testing::Test {
 protected:
  NewDevice device_;
};

TEST_F(StatisticsTest, EveryUseIsCountedFromStartToStart) {
  device_.put("PanStatistics.dat", R"([{"iType": 101, "iCount": 5, "iScore": 50}, {"iType": "x"}, 7])");
  PanStatisticsHelper* statistics = PanStatisticsHelper::share();
  for (int type : {101, 102, 103, 104}) statistics->comeRoom(type);
  statistics->addScore(101, 7);
  engine::stepTime(5);
  Json::Value all = json::parse(device_.saved("PanStatistics.dat"));
  std::map<int, std::pair<int, int>> counts;
  for (const Json::Value& each : all) {
    counts[json::number32(each, "iType")] = {json::number32(each, "iCount"), json::number32(each, "iScore")};
  }
  EXPECT_EQ(counts[101], std::pair(6, 57));
  EXPECT_EQ(counts[104], std::pair(1, 0));
}

TEST_F(StatisticsTest, TheLogStartsAnewAfter300Lines) {
  for (int i = 0; i < 300; ++i) LogHelper::share()->WriteInfoLog("log.txt", "old", true);
  EXPECT_EQ(LogHelper::ReadInfoLog("log.txt").size(), 300 * 5u);
  LogHelper::share()->WriteInfoLog("log.txt", "new", true);
  EXPECT_EQ(LogHelper::ReadInfoLog("log.txt"), "new-\n");
}

}  // namespace
