#include "core/CGlobalUnits.h"
#include "progression/LonePlayer.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/unused/TimeTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "support/Hearer.h"

namespace {

// A stage with one kind of fish for each task, and one that fits none.
constexpr const char* kFish =
    "[3]\nPLIST_NAME = a\nLIFE_GOLD_VALUE = 2,9\n"
    "[4]\nPLIST_NAME = a\nLIFE_GOLD_VALUE = 12\n"
    "[5]\nPLIST_NAME = a\nIF_BIG_FISH = 1\nLIFE_GOLD_VALUE = 99\n"
    "[6]\nPLIST_NAME = a\nIF_BIG_FISH = 1\nLIFE_GOLD_VALUE = 100\n";

// Writes down how the task against the clock goes on.
struct Clock : CLobbyDataSink {
  Clock() {
    hear(&Clock::begins);
    hear(&Clock::isDone);
  }
  std::string told;
  OneTaskInfo last;

 private:
  void begins(const TimeTaskRecord& record) {
    told += "begins ";
    last = record.task;
  }
  void isDone(const TimeTaskDone&) { told += "done "; }
};

}  // namespace

TEST_F(LonePlayer, GetsNewTasksForTheStagesAroundEachDay) {
  save("toll11_fish.conf", kFish);
  VipLevelHelper::share()->setPayMoney(1);
  g_GlobalUnits.room = 11;
  Hearer<DailyTasksRecord> screen;
  EveryDayTaskHelper* tasks = EveryDayTaskHelper::share();
  tasks->init(11);
  auto tick = [&] {
    size_t before = screen.heard.size();
    tasks->updateTime(1);
    return screen.heard.size() - before;
  };
  EXPECT_EQ(tick(), 0u);
  at("2026-3-2 10:00:00");
  EXPECT_EQ(tick(), 4u);  // two stages before, one more for the VIP level, and the present one
  EXPECT_EQ(tick(), 4u);
  EXPECT_EQ(tick(), 0u);
  EXPECT_EQ(screen.heard.back().isThisRoom, 1);
  EXPECT_EQ(screen.heard.back().boxScore, 900);
  EXPECT_EQ(screen.heard.back().boxDiamond, 60);
  EXPECT_EQ(screen.heard.back().toll, 11);
  EXPECT_FALSE(tasks->getOneTaskInfo(7, 0));
  const int kKinds[] = {3, 5, 6};
  for (int i = 0; i < 3; ++i) EXPECT_EQ(tasks->getOneTaskInfo(8, i)->iFishType, kKinds[i]);
  EXPECT_FALSE(tasks->getOneTaskInfo(8, 3));

  int gold = 0, gems = 0;
  EXPECT_EQ(tasks->addFish(11, 4), -1);
  EXPECT_EQ(tasks->addFish(11, 6), 2);
  EXPECT_FALSE(tasks->receiveBoxTask(11, gold, gems));
  while (tasks->addFish(11, 3) != 0) {
  }
  while (tasks->addFish(11, 5) != 1) {
  }
  EXPECT_TRUE(tasks->receiveBoxTask(11, gold, gems));
  EXPECT_FALSE(tasks->receiveBoxTask(11, gold, gems));
  EXPECT_EQ(gold, 900);
  EXPECT_EQ(saved("EveryDayTask1.dat")[3]["taskInfo"][2]["bFinish"].asBool(), true);

  at("2026-3-3 00:00:00");
  EXPECT_EQ(tick(), 4u);
  EXPECT_EQ(tick(), 0u);
  EXPECT_FALSE(tasks->getOneTaskInfo(11, 2)->bFinish);
}

TEST_F(LonePlayer, RunsOneTaskAfterAnotherAgainstTheClock) {
  save("toll2_fish.conf", kFish);
  Clock screen;
  TimeTaskHelper* task = TimeTaskHelper::share();
  task->updateTime(1);
  task->start(2);
  ASSERT_EQ(screen.told, "begins ");
  int kind = screen.last.iFishType;
  EXPECT_GE(screen.last.iReward, 800);
  EXPECT_EQ(task->addFish(2, 4), -1);
  int result = -2;
  while (result == -2) result = task->addFish(2, kind);
  EXPECT_EQ(result, 0);
  EXPECT_EQ(task->addFish(2, kind), -1);
  int pause = 0;
  while (screen.told != "begins done begins " && pause < 1000) {
    task->updateTime(1);
    ++pause;
  }
  EXPECT_TRUE(pause >= 240 && pause <= 300) << pause;

  // A task that isn't done in time: again a pause, then the next task.
  for (int second = 0; second < 180 + 239; ++second) task->updateTime(1);
  EXPECT_EQ(screen.told, "begins done begins ");
  for (int second = 0; second < 62; ++second) task->updateTime(1);
  EXPECT_EQ(screen.told, "begins done begins begins ");
}
