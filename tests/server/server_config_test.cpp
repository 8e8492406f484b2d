#include <gtest/gtest.h>

#include <set>

#include "server/ServerConfig.h"
#include "support/NewDevice.h"

TEST(ServerConfig, ReadsEachKeyInItsOwnWay) {
  NewDevice device;
  device.put("GameConfig.ini",
             "[CONFIG]\nSysFee3 = 12\nSysFee4 = 250\nSysFee7 = 900\nInitUserScore = 77\n"
             "NewRewardTime = 1,2,3,4,5,6,7,8,9,10\n[SKILL]\nSkillTime4 = 9\n[BIGFISH]\nSendOpenRate = 0.25\n"
             "[IP]\nVersion = 1.2.3.4.and.much.more.than.fits\n[HOUSE]\nInitHouse = 5\n");
  ServerConfig* config = ServerConfig::share();
  config->loadcfg(false);
  const SystemConfig& system = config->getSysCfg();
  EXPECT_FLOAT_EQ(system.SysFee[3], 0.12f);
  EXPECT_FLOAT_EQ(system.SysFee[4], 2.5f);
  EXPECT_FLOAT_EQ(system.SysFee[7], 2.5f);  // rooms from 4 on share one key
  EXPECT_EQ(system.NewRewardTime[7], 8);
  EXPECT_EQ(system.NewRewardScore[0], 0);
  EXPECT_EQ(system.SceneTime, 3 * 24 * 3600);
  EXPECT_EQ(system.skills[3].SkillTime, 9);
  EXPECT_STREQ(system.Version, "1.2.3.4.and.muc");
  EXPECT_FLOAT_EQ(config->getBigFishCfg().SendOpenRate, 0.25f);
  EXPECT_EQ(config->getHouseCfg().InitHouse[0], 5);

  device.put("GameConfig.ini", "[CONFIG]\nSysFee3 = 30\n");
  config->loadcfg(false);
  EXPECT_FLOAT_EQ(system.SysFee[3], 0.12f);
  config->loadcfg(true);
  EXPECT_FLOAT_EQ(system.SysFee[3], 0.3f);
  EXPECT_EQ(system.InitUserScore, 77);  // its key has gone, the value stays
}

TEST(ServerConfig, NoticesAValueChangedInMemory) {
  NewDevice device;
  ServerConfig* config = ServerConfig::share();
  config->loadcfg(false);
  EXPECT_TRUE(config->checkSign());
  config->getSysCfg().InitUserScore += 1;
  EXPECT_FALSE(config->checkSign());
  config->loadcfg(true);
  EXPECT_TRUE(config->checkSign());
}

TEST(ServerConfig, ListsEndAtTheFirstGap) {
  NewDevice device;
  device.put("Channel.json", R"({"channel": 5})");
  device.put(
      "ChannelConfig_New.ini",
      "[0]\nchannelid = 4\n[1]\nchannelid = 5\nbShare = 1\niSmallGameStartTime = 22\niSmallGameEndTime = 2\n"
      "iSmallGame3 = 1\nbExChangeTel_HW = 1\nbAllOpen = 0\n");
  device.put("ActiveFavorableScore.ini", "[0]\nmoney = 6\n[1]\nscore = 5\n[2]\nmoney = 7\n");
  device.put("Question.ini", "[0]\nanswer = 1\ntype = 1\n[1]\nanswer = 2\nB = yes\n[3]\nanswer = 3\n");
  ServerConfig* config = ServerConfig::share();
  config->loadcfg(false);
  EXPECT_EQ(config->GetChannelCfg().bShare, 1);
  EXPECT_TRUE(config->isShowExchange());
  EXPECT_EQ(config->GetActiveFavorableCfg(0).money, 6);
  for (int none : {-1, 2, 8}) EXPECT_EQ(config->GetActiveFavorableCfg(none).money, 0);
  EXPECT_EQ(config->GetGameQuestion(1).B, "yes");
  EXPECT_EQ(config->GetGameQuestion(3).answer, 0);
  std::set<int> drawn;
  for (int i = 0; i < 50; ++i) drawn.insert(config->RandGameQuestion());
  EXPECT_EQ(drawn, (std::set{0, 1}));

  // Open from 22:00 to 01:59; the clock shows 10:00.
  const struct {
    double hours;
    bool open;
  } kTimes[] = {{0, false}, {11.99, false}, {0.02, true}, {3.98, true}, {0.02, false}};
  for (auto [hours, open] : kTimes) {
    engine::Clock::advance(hours * 3600);
    EXPECT_EQ(config->IsOpenSmallGame(2), open);
  }
  EXPECT_TRUE(config->IsOpenSmallGame(3));
  EXPECT_FALSE(config->IsOpenSmallGame(9));

  device.put("ChannelConfig_New.ini", "[0]\nchannelid = 0\n[1]\nchannelid = 5\nbShare = 1\n");
  device.put("Question.ini", "");
  config->loadcfg(true);
  EXPECT_EQ(config->GetChannelCfg().bShare, 0);
  EXPECT_FALSE(config->isShowExchange());
  EXPECT_EQ(config->RandGameQuestion(), 0);
}

// What the game ships has to give every feature something to work with.
TEST(ServerConfig, TheShippedFilesAreComplete) {
  NewDevice device;
  ServerConfig* config = ServerConfig::share();
  config->loadcfg(false);
  const SystemConfig& system = config->getSysCfg();
  EXPECT_GT(system.InitUserScore, 0);
  for (const auto& skill : system.skills) EXPECT_GT(skill.SkillTime, 0);  // or a frozen sea stays frozen
  for (float rate : system.AndroidRate) EXPECT_GT(rate, 0.5f);
  for (int bag = 0; bag < 8; ++bag) EXPECT_GT(system.NewRewardTime[bag] * system.NewRewardScore[bag], 0);
  for (const auto& band : system.raffle) EXPECT_LE(band[0] + band[1] + band[2] + band[3], 100);
  EXPECT_NE(config->GetChannelCfg().channelid, 0);
  for (int i = 0; i < 8; ++i) EXPECT_EQ(config->GetActiveFavorableCfg(i).ID, i);
  for (int count : config->GetScoreCfg().iDailyNewSignPrizeCount) EXPECT_GT(count, 0);
  for (int id = 0; id < 40; ++id) {
    GameQuestion question = config->GetGameQuestion(id);
    EXPECT_TRUE(question.answer >= 1 && question.answer <= 3 && !question.question.empty() &&
                !question.C.empty())
        << id;
  }
}
