#include <gtest/gtest.h>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/base/Clock.h"
#include "engine/files/KeyValueStore.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"
#include "server/cannons/RoomPrices.h"
#include "support/NewDevice.h"

namespace {

class LocalDataTest : public testing::Test {
 protected:
  NewDevice device_;
};

TEST_F(LocalDataTest, KeepsTextsFromOneStartToTheNext) {
  const std::string text = "1|\n\t\\|\xE5\x95\x8A";
  LocalDataHelper::SaveUserScore(text);
  LocalDataHelper::setOrder("7", "seven");
  LocalDataHelper::setEveryTaskReceiveDate(20260302);
  int32_t installed = DateHelper::now();
  LocalDataHelper::setInstallTime();
  engine::Clock::advance(60);
  LocalDataHelper::setInstallTime();
  engine::KeyValueStore::reopen();
  EXPECT_EQ(LocalDataHelper::GetUserScore(), text);
  EXPECT_EQ(LocalDataHelper::getOrder("7"), "seven");
  EXPECT_EQ(LocalDataHelper::getOrder("8"), "");
  EXPECT_EQ(LocalDataHelper::getEveryTaskReceiveDate(), 20260302);
  EXPECT_EQ(LocalDataHelper::getInstallTime(), installed);
}

TEST_F(LocalDataTest, DamagedSwitchesChangeNothing) {
  struct Case {
    const char* stored;
    SetUpSwitches read;
  };
  for (const Case& each : {Case{"0|1|1", {false, true, true}},
                           {"1|0", {}},
                           {"0|0|0|0", {}},
                           {"", {}},
                           {"||", {false, false, false}}}) {
    LocalDataHelper::setObject("__DATA_SIGN_SETUP__", each.stored);
    SetUpSwitches switches;
    LocalDataHelper::getSetUp(switches);
    EXPECT_EQ(switches, each.read) << each.stored;
  }
  LocalDataHelper::setSetUp({true, true, false});
  EXPECT_EQ(LocalDataHelper::getObject("__DATA_SIGN_SETUP__"), "1|1|0");
}

TEST_F(LocalDataTest, UnlockTablesEndAtTheFirstGap) {
  device_.put("LockInfo.ini",
              "[lock1]\nCANNON = 1,2,3,4,5\n[lock2]\nCANNON = 70,8,9\n[lock4]\nCANNON = 9\n"
              "[toll3]\nSCENE = 1,2,3\n");
  RoomPrices::loadLockInfo();
  RoomPrices::loadLockInfo();
  ASSERT_EQ(RoomPrices::cannons.size(), 2u);
  EXPECT_EQ(RoomPrices::getNextLockCannon(1)->pearls, 9);
  EXPECT_EQ(RoomPrices::getNextLockCannon(70), nullptr);
  EXPECT_EQ(RoomPrices::getNextLockCannon(5), nullptr);
  ASSERT_EQ(RoomPrices::scenes.size(), 1u);  // the first room, with nothing set
  EXPECT_EQ(RoomPrices::getTollChest(1)->maxCannon, 0);
  EXPECT_EQ(RoomPrices::getTollChest(3), nullptr);
}

TEST_F(LocalDataTest, APageThatLeavesMakesNoNewServer) {
  using FishSpace::FishesManageServer;
  auto page = std::make_unique<CLobbyDataSink>();
  EXPECT_NE(FishesManageServer::share(false), nullptr);
  FishesManageServer::purge();
  page.reset();
  EXPECT_EQ(FishesManageServer::share(false), nullptr);
}

TEST(GlobalUnits, TasksAndContacts) {
  CGlobalUnits units;
  EXPECT_EQ(units.chair, 0xFFFF);
  units.AddTask(3, "catch", "", 0, 10, 0);
  EXPECT_FALSE(units.UpdateTaskStatus(3, 2, 4));
  EXPECT_EQ(units.GetTask(3)->count, 10);
  EXPECT_TRUE(units.UpdateTaskStatus(3, 1, 4));
  units.AddMobileContacts("Ann,12345678901,Bob,123,Cid");
  ASSERT_EQ(units.contacts().size(), 1u);
  EXPECT_EQ(units.contacts()[0].name, "Ann");
}

}  // namespace
