#include <gtest/gtest.h>

#include "FishFolder.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Random.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/messages/DataSink.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"

using namespace FishSpace;

namespace {

constexpr int kStepsPerSecond = 40;

class TaskTest : public testing::Test, public DataSink {
 protected:
  TaskTest() {
    folder.write("tracktask.dat", "task/1.dat\ntask/2.dat\n");
    folder.writeTrack("task/1.dat", "6,9,12,14", 2000);
    folder.writeTrack("task/2.dat", "13,15", 2000);
    folder.write("toll1_fish.conf",
                 "[3]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=5\n[4]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=7\n");
    FishTrack::LoadAllTrackData();
    FishConfInfo::InitConfInfo(1);
    server = FishesManageServer::share(true);
    server->Init(nullptr, this);
    server->loadCfg();
  }

  void tasks(const std::string& sections) {
    folder.write("toll1_task.ini", sections);
    FishTask::share()->readConfig(1);
  }

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override {
    if (id == GameAnswer::TaskNotice && takeRecord(data, size, notice)) noticeStep = step;
  }
  void onScoreEvent(ChangeScore*) override {}

  FishFolder folder;
  FishesManageServer* server;
  FishTask* task = FishTask::share();
  TaskNoticeRecord notice;
  int step = 0;
  int noticeStep = 0;
};

TEST_F(TaskTest, TheBossIsAnnouncedFourSecondsAhead) {
  tasks(
      "[6]\nPLIST_NAME=a.plist\nFRAME_PREFIX=a_boss_with_a_name_longer_than_its_field\nLIFE_GOLD_VALUE="
      "300\nTIME=30\nRATE=100\n"
      "[14]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=9\nRATE=100\n"
      "[12]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=9\nTIME=1\nRATE=0\nFISHKIND=3\n");
  for (step = 1; server->getVCFish().empty() && step < 2000; ++step) task->Update();
  EXPECT_EQ(noticeStep, 26 * kStepsPerSecond);
  EXPECT_EQ(step - 1, 30 * kStepsPerSecond);
  EXPECT_STREQ(notice.picture, "a_boss_with_a_name_longer_than_");
  EXPECT_EQ(notice.life, 300);
  ASSERT_EQ(server->getVCFish().size(), 1u) << "without a time or a chance nothing comes";
  EXPECT_EQ(server->getVCFish()[0]->kind, FishTask::kBoss);
}

TEST_F(TaskTest, NoBossSetsOutWhenTheTideIsNear) {
  ReadIniHelper file;
  file.SetData("[1]\nTOLL_GATE_CON_TIME=60\n");
  FishTollGate::ParseTollGates(file);
  tasks("[6]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=300\nTIME=15\nRATE=100\n");
  auto comeWithSecondsLeft = [this](int left) {
    FishTollGate* stage = server->getTollGate();
    stage->SetNowTollGateInfo(1, 1, 1, stage->fishCounter(), (60 - left) * kStepsPerSecond);
    size_t before = server->getVCFish().size();
    for (int i = 0; i < 15 * kStepsPerSecond; ++i) task->Update();
    return server->getVCFish().size() - before;
  };
  EXPECT_EQ(comeWithSecondsLeft(60), 1u);
  EXPECT_EQ(comeWithSecondsLeft(39), 0u);
  EXPECT_EQ(comeWithSecondsLeft(60), 1u);
}

// While the event is closed, its fish draws no random numbers, so that nobody's luck changes.
TEST_F(TaskTest, TheFishWithABallComesWithItsEvent) {
  struct : Features {
    bool isOpen = false;
    bool mayFootballFishCome() override { return isOpen; }
  } events;
  Features::set(&events);
  tasks("[9]\nPLIST_NAME=a.plist\nLIFE_GOLD_VALUE=20\nTIME=10\nRATE=100\n");
  auto passTenSeconds = [this] {
    for (int i = 0; i < 10 * kStepsPerSecond; ++i) task->Update();
    return server->getVCFish().size();
  };
  engine::Random::seed(1);
  int32_t drawn = engine::Random::next();
  engine::Random::seed(1);
  EXPECT_EQ(passTenSeconds(), 0u);
  EXPECT_EQ(engine::Random::next(), drawn);
  events.isOpen = true;
  EXPECT_EQ(passTenSeconds(), 1u);
}

TEST_F(TaskTest, AFormationDiesTogetherAndPaysOnce) {
  tasks(
      "[12]\nPLIST_NAME=a.plist\nFISHKIND=3\n[13]\nPLIST_NAME=a.plist\nFISHKIND=4\n[14]\nPLIST_NAME=a."
      "plist\nLIFE_GOLD_VALUE=100\n");
  task->createTaskFish(FishTask::kBigThree);
  task->createTaskFish(FishTask::kBigFour);
  ASSERT_EQ(server->getVCFish().size(), 7u);
  EXPECT_EQ(task->GetTaskScore(FishTask::kBigThree), 15);
  EXPECT_EQ(task->GetTaskScore(FishTask::kBigFour), 28);

  // One of the three swims off: its record may soon be another fish, which has nothing to do with them.
  server->EraseFishFromVC(server->getVCFish()[0]);
  std::vector<FishBase*> companions;
  EXPECT_EQ(task->fishDead(0, 0, FishTask::kBigThree, 10, companions), 100);
  EXPECT_EQ(companions.size(), 2u);
  EXPECT_EQ(task->fishDead(0, 0, FishTask::kBigThree, 10, companions), 0);
  EXPECT_EQ(task->fishDead(0, 0, FishTask::kScreenBomb, 10, companions), 1000);
  EXPECT_FALSE(task->isFirstKill(FishTask::kScreenBomb));
  EXPECT_TRUE(task->isFirstKill(FishTask::kBoss));
}

TEST_F(TaskTest, ATrackRestsAfterASpecialFishAndWithoutOneNothingComes) {
  tasks(
      "[12]\nPLIST_NAME=a.plist\nFISHKIND=3\n[15]\nPLIST_NAME=a.plist\n[16]\nPLIST_NAME=a.plist\nLIFE_GOLD_"
      "VALUE=9\n");
  task->createTaskFish(16);
  EXPECT_TRUE(server->getVCFish().empty()) << "no track is for that kind";
  task->createTaskFish(FishTask::kSameBomb);
  EXPECT_TRUE(server->getVCFish().empty()) << "the configuration names no fish for it";
  task->createTaskFish(FishTask::kBigThree);
  task->createTaskFish(FishTask::kBigThree);
  EXPECT_EQ(server->getVCFish().size(), 3u);
  for (int i = 0; i < 100; ++i) task->Update();
  task->createTaskFish(FishTask::kBigThree);
  EXPECT_EQ(server->getVCFish().size(), 6u);
}

TEST_F(TaskTest, TheChainTiesNewFishForEightSeconds) {
  tasks("[7]\nPLIST_NAME=a.plist\nFISHKIND=3\nTIME=10\nRATE=100\n");
  auto swatchFish = [&](int type) {
    FishBase* fish = server->CreateSingleTrackFish(type, true, FishBase::kOrdinary,
                                                   server->AddNowTollGateFishMaxID(), 1, 0, 0, 0, 0);
    task->AtvTaskFish(fish);
    return fish;
  };
  EXPECT_EQ(swatchFish(3)->kind, FishBase::kOrdinary);
  int opened = 0, closed = 0;
  for (int i = 1; i < 1000 && !closed; ++i) {
    task->Update();
    if (task->isOpen(FishTask::kChain) && !opened) {
      opened = i;
      EXPECT_EQ(swatchFish(3)->kind, FishTask::kChain);
      EXPECT_EQ(swatchFish(4)->kind, FishBase::kOrdinary) << "not one of the chain's types";
      EXPECT_EQ(swatchFish(3)->kind, FishTask::kChain);
    }
    if (opened && !task->isOpen(FishTask::kChain)) closed = i;
  }
  EXPECT_EQ(opened, 10 * kStepsPerSecond);
  EXPECT_EQ(closed, opened + 8 * kStepsPerSecond);
  std::vector<FishBase*> companions;
  EXPECT_EQ(task->fishDead(0, 0, FishTask::kChain, 2, companions), 20);
  EXPECT_EQ(companions.size(), 2u);
}

}  // namespace
