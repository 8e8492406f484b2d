#include <gtest/gtest.h>

#include "core/saved/LocalDataHelper.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "support/NewDevice.h"

namespace {

std::string reloaded() {
  UserScoreHelper::share()->load();
  return UserScoreHelper::UserScoreToChar(*UserScoreHelper::share()->getMeScore());
}

}  // namespace

TEST(UserScore, RepairsWhatItLoads) {
  NewDevice device;
  device.put("GameConfig.ini", "[CONFIG]\nInitUserScore = 2000\nInitUserGem = 3\n");
  const std::string kNewPlayer = "2000|0|3|10000|1|0|0|0";
  const struct {
    const char* stored;
    std::string loaded;
  } kRecords[] = {
      {"", kNewPlayer},
      {"50|60|70|10000|20|30|40|1", "50|60|70|10000|20|30|40|1"},
      {"-50|60|-70|10000|12000|-30|-40|1", "0|60|0|10000|10000|0|0|1"},
      {"50|60|70|12000|20|30", "50|60|70|12000|20|30|30|1"},  // from before the total was counted
      {"50|60|70|0|0", "50|60|70|10000|1|0|0|1"},
      {"50|60|7", kNewPlayer},
      {"%n%n|5", kNewPlayer},
      {"99999999999999999999999|1|1|1|1", "1000000000000000|1|1|1|1|0|0|1"},
  };
  UserScoreHelper::share();
  for (const auto& [stored, loaded] : kRecords) {
    LocalDataHelper::SaveUserScore(stored);
    EXPECT_EQ(reloaded(), loaded) << stored;
    EXPECT_EQ(LocalDataHelper::GetUserScore(), loaded) << stored;
  }
  EXPECT_EQ(LocalDataHelper::getObject("__DATA_SIGN_USERSCORESTATUS_DAMAGED__"), "%n%n|5");  // set aside
}

TEST(UserScore, RefusesToSaveWhatWasChangedBehindItsBack) {
  NewDevice device;
  UserScoreHelper* scores = UserScoreHelper::share();
  UserScoreStatus* me = scores->getMeScore();
  EXPECT_EQ(me->szSign.size(), 32u);
  me->wCannon = 5;  // not signed
  EXPECT_TRUE(scores->save());
  std::string saved = LocalDataHelper::GetUserScore();
  for (int64_t* value : {&me->lScore, &me->lExperience, &me->lPearl}) {
    *value += 1000;
    EXPECT_FALSE(scores->save());
    *value -= 1000;
    EXPECT_TRUE(scores->save());
  }
  ServerConfig::sharedCfg().InitUserScore += 1;
  EXPECT_FALSE(scores->save());
  EXPECT_EQ(LocalDataHelper::GetUserScore(), saved);
}

TEST(UserScore, KeepsARecordForEachSeat) {
  NewDevice device;
  for (uint16_t chair = 0; chair < 4; ++chair) {
    ASSERT_NE(UserScoreHelper::share()->getOtherUserScore(chair), nullptr);
    EXPECT_NE(UserScoreHelper::share()->getOtherUserScore(chair), UserScoreHelper::share()->getMeScore());
  }
  for (uint16_t chair : {4, 0xFFFF}) EXPECT_EQ(UserScoreHelper::share()->getOtherUserScore(chair), nullptr);
}
