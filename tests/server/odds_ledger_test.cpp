#include <gtest/gtest.h>

#include <algorithm>

#include "core/saved/LocalDataHelper.h"
#include "server/ServerConfig.h"
#include "server/unused/FishContral.h"
#include "support/NewDevice.h"

TEST(OddsLedger, IsKeptFromStartToStart) {
  NewDevice device;
  device.put("GameConfig.ini",
             "[BIGFISH]\nInitSendScope = 30,50\nInitCLeanScore = 7\nDayLimitScore = 100,100000\n"
             "[HOUSE]\nInitHouse = 1,2,3,4\n");
  ServerConfig::share()->loadcfg(false);
  FishContral ledger;
  ledger.init(ServerConfig::share());
  std::string text = LocalDataHelper::getAccumulate();
  EXPECT_EQ(std::count(text.begin(), text.end(), '|'), 16);
  EXPECT_EQ(text.substr(0, 14),
            "7000|0|0|0|0|" + std::to_string(ledger.GetUserStatus().nextStep).substr(0, 1));
  EXPECT_EQ(ledger.GetHouse()->pools[3], 4000);
  EXPECT_GE(ledger.GetUserStatus().nextStep, 30);
  EXPECT_LT(ledger.GetUserStatus().nextStep, 50);

  ServerConfig::share()->getHouseCfg() = {};
  FishContral again;
  again.init(ServerConfig::share());
  EXPECT_EQ(again.GetHouse()->pools[3], 4000);
  EXPECT_EQ(again.GetUserStatus().dayLimit, ledger.GetUserStatus().dayLimit);

  engine::Clock::advance(24 * 3600);
  FishContral tomorrow;
  tomorrow.init(ServerConfig::share());
  EXPECT_NE(tomorrow.GetUserStatus().dayLimit, ledger.GetUserStatus().dayLimit);
}
