#include <gtest/gtest.h>

#include "core/CGlobalUnits.h"
#include "server/cannons/RoomPrices.h"
#include "ui/GameHelper.h"

namespace {

TEST(GameHelper, LevelsAndBarrels) {
  struct Case {
    int64_t experience;
    int level;
  };
  for (const Case& each :
       {Case{-5, 1}, {0, 1}, {50, 1}, {51, 2}, {100, 2}, {101, 3}, {14500001, 20}, {INT64_MAX, 50}}) {
    EXPECT_EQ(GameHelper::GetUserLevel(each.experience), each.level) << each.experience;
  }
  EXPECT_EQ(GameHelper::GetBarrelCount(49), 2);
  EXPECT_EQ(GameHelper::GetBarrelCount(50), 3);
  EXPECT_EQ(GameHelper::GetBarrelCount(500), 4);
  EXPECT_EQ(GameHelper::GetBulletImgName(500, 4, false), "bullet04_09.png");
  EXPECT_EQ(GameHelper::GetBulletImgName(500, 5, false), "bullet04_11.png");
}

TEST(GameHelper, TheCannonGoesRoundWhatTheRoomAllows) {
  for (uint16_t cannon : {1, 5, 10, 50, 100}) RoomPrices::cannons.push_back({cannon, 0, 0, 0, 0});
  RoomPrices::scenes = {{1, 0, 5, 100}};
  g_GlobalUnits.room = 1;
  struct Case {
    uint16_t current, highest, up, down;
  };
  for (const Case& each : {Case{5, 50, 10, 50},
                           {50, 50, 5, 10},
                           {7, 50, 10, 5},    // between two
                           {100, 50, 5, 50},  // no longer unlocked
                           {3, 4, 3, 3}}) {   // nothing to choose from
    EXPECT_EQ(GameHelper::GetNextCannon(true, each.current, each.highest), each.up) << each.current;
    EXPECT_EQ(GameHelper::GetNextCannon(false, each.current, each.highest), each.down) << each.current;
  }
}

}  // namespace
