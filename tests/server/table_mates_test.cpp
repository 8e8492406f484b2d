#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "core/CGlobalUnits.h"
#include "server/cannons/RoomPrices.h"
#include "server/tablemates/PlayerHelper.h"
#include "support/NewDevice.h"

TEST(TableMates, SuitTheirRoom) {
  NewDevice device;
  PlayerHelper* mates = PlayerHelper::share();
  const struct {
    int room;
    int least;
    int most;
  } kRooms[] = {{1, 0, 5000}, {2, 5000, 5005000}, {3, 200000, 50200000}, {7, 2000000, 52000000}};
  for (auto [room, least, most] : kRooms) {
    for (int i = 0; i < 1000; ++i) {
      int score = mates->randScore(room);
      ASSERT_TRUE(score >= least && score < most) << room << ": " << score;
    }
  }
  std::set<int> poor, rich;
  int atOnce = 0;
  for (int i = 0; i < 1000; ++i) {
    poor.insert(mates->randPayMoney(1));
    rich.insert(mates->randPayMoney(5));
    atOnce += mates->randComeInTime() == 0;
  }
  EXPECT_EQ(poor, (std::set{0, 1, 30, 198, 298}));
  EXPECT_EQ(*rich.begin(), 1);
  EXPECT_EQ(*rich.rbegin(), 10800);
  EXPECT_NEAR(atOnce, 500, 60);
}

TEST(TableMates, ChooseACannonTheyCanPay) {
  NewDevice device;
  for (int cannon : {1, 5, 10, 50, 100, 500, 1000, 5000, 10000}) {
    RoomPrices::cannons.push_back({.cannon = static_cast<uint16_t>(cannon)});
  }
  RoomPrices::scenes = {{.scene = 1, .minCannon = 5, .maxCannon = 1000}};
  g_GlobalUnits.room = 1;
  const struct {
    int64_t score;
    std::set<int> cannons;
  } kMates[] = {
      {0, {5}},
      {499, {5}},
      {6000, {5, 10, 50, 100, 500}},   // 1 is too small for the room
      {100000, {50, 100, 500, 1000}},  // with less, his gold would last for more than 2000 shots
      {5000000, {1000}},               // all that would suit him are too large for the room
  };
  for (const auto& mate : kMates) {
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) drawn.insert(PlayerHelper::share()->randCannon(mate.score));
    EXPECT_EQ(drawn, mate.cannons) << mate.score;
  }
}
