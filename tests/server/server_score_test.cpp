#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <vector>

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/saved/LocalDataHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/messages/DataSink.h"
#include "server/player/UserScoreStatus.h"
#include "support/Listener.h"
#include "support/NewDevice.h"

using FishSpace::FishesManageServer;

namespace {

struct Room : DataSink {
  std::vector<uint16_t> answers;
  std::vector<ChangeScore> changes;

  void onDataEvent(uint16_t id, const void*, uint16_t) override { answers.push_back(id); }
  void onScoreEvent(ChangeScore* change) override { changes.push_back(*change); }
};

struct Screens {
  Listener<uint16_t> score{notice::UpdateServerScore};
  Listener<> alarm{notice::SIGNERROR};
  std::vector<uint16_t> scores;  // the chairs whose score was announced

  Screens() {
    score.then = [this](uint16_t chair) { scores.push_back(chair); };
  }
};

}  // namespace

TEST(ServerScore, ChangesAreSignedSavedAndTold) {
  NewDevice device;
  Room room;
  Screens screens;
  FishesManageServer* server = FishesManageServer::share(true);
  server->Init(nullptr, &room);
  g_GlobalUnits.chair = 1;
  UserScoreStatus* me = server->getMeScore();
  int64_t gold = me->lScore;
  me->iPayMoneyTotal = 30;

  server->UpdateServerScore(5000000000, false, 7, 8);
  server->UpdateServerScore(-100, true, 0, 0, 12000);
  EXPECT_EQ(server->getRealScore(), gold + 4999999900);
  EXPECT_EQ(me->wMaxCannon, 12000);
  EXPECT_EQ(VipLevelHelper::share()->getVipLevel(), 2);
  EXPECT_TRUE(server->CheckSign());
  EXPECT_EQ(LocalDataHelper::GetUserScore().substr(0, 11), std::to_string(server->getRealScore()) + "|");
  EXPECT_EQ(screens.scores, (std::vector<uint16_t>{1, 1, 1}));  // once without `notify`, twice with it
  ASSERT_EQ(room.changes.size(), 2u);
  EXPECT_EQ(room.changes[1].chair, 1);
  EXPECT_EQ(room.changes[1].score, server->getRealScore());
  EXPECT_EQ(room.changes[1].payMoney, 30);

  server->addScore(2, 50);
  EXPECT_EQ(server->getOtherUserScore(2)->lScore, 50);
  EXPECT_EQ(room.changes.back().chair, 2);
  EXPECT_TRUE(room.answers.empty());
}

TEST(ServerScore, AForeignChangeStopsAllOthers) {
  NewDevice device;
  Room room;
  Screens screens;
  FishesManageServer* server = FishesManageServer::share(true);
  server->Init(nullptr, &room);
  server->getMeScore()->lScore = 999999;
  server->UpdateServerScore(1, true, 1, 1, 12000);
  EXPECT_EQ(server->getRealScore(), 999999);
  EXPECT_EQ(server->getRealExpression(), 0);
  EXPECT_EQ(server->getMeScore()->wMaxCannon, 10000);
  EXPECT_EQ(screens.alarm.heard, 1);
  EXPECT_TRUE(screens.scores.empty());
  EXPECT_THAT(room.answers, testing::ElementsAre(GameAnswer::SignatureBroken));
}
