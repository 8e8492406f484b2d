#include "core/CGlobalUnits.h"
#include "progression/Player.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/TimeTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/CLobbyDataSink.h"

namespace {

// A stage with one kind of fish for each task, and one that fits none.
constexpr const char* kFish =
    "[3]\nPLIST_NAME = a\nLIFE_GOLD_VALUE = 2,9\n"
    "[4]\nPLIST_NAME = a\nLIFE_GOLD_VALUE = 12\n"
    "[5]\nPLIST_NAME = a\nIF_BIG_FISH = 1\nLIFE_GOLD_VALUE = 99\n"
    "[6]\nPLIST_NAME = a\nIF_BIG_FISH = 1\nLIFE_GOLD_VALUE = 100\n";

class Screen : public CLobbyDataSink {
 public:
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override {
    heard.push_back(id);
    last.assign(static_cast<const char*>(data), size);
    return 1;
  }
  int32_t word(size_t offset) const { return *reinterpret_cast<const int32_t*>(last.data() + offset); }

  std::vector<int> heard;
  std::string last;
};

}  // namespace

TEST_F(Player, GetsNewTasksForTheStagesAroundEachDay) {
  save("toll11_fish.conf", kFish);
  VipLevelHelper::share()->setPayMoney(1);
  g_GlobalUnits.room = 11;
  Screen screen;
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
  ASSERT_EQ(screen.last.size(), 104u);
  EXPECT_EQ(screen.last[0], 1);  // this room's
  EXPECT_EQ(screen.word(92), 900);
  EXPECT_EQ(screen.word(96), 60);
  EXPECT_EQ(screen.word(100), 11);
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

TEST_F(Player, RunsOneTaskAfterAnotherAgainstTheClock) {
  save("toll2_fish.conf", kFish);
  Screen screen;
  TimeTaskHelper* task = TimeTaskHelper::share();
  task->updateTime(1);
  task->start(2);
  ASSERT_EQ(screen.heard, std::vector<int>{50});
  int kind = screen.word(4);
  EXPECT_GE(screen.word(12), 800);
  EXPECT_EQ(task->addFish(2, 4), -1);
  int result = -2;
  while (result == -2) result = task->addFish(2, kind);
  EXPECT_EQ(result, 0);
  EXPECT_EQ(task->addFish(2, kind), -1);
  int pause = 0;
  while (screen.heard.size() < 3 && pause < 1000) {
    task->updateTime(1);
    ++pause;
  }
  EXPECT_EQ(screen.heard, (std::vector<int>{50, 51, 50}));
  EXPECT_TRUE(pause >= 240 && pause <= 300) << pause;

  // Not done in time: again a pause, then the next.
  for (int second = 0; second < 180 + 239; ++second) task->updateTime(1);
  EXPECT_EQ(screen.heard.size(), 3u);
  for (int second = 0; second < 62; ++second) task->updateTime(1);
  EXPECT_EQ(screen.heard.size(), 4u);
}
