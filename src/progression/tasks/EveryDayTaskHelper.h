#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"
#include "progression/tasks/OneTaskInfo.h"

// A stage's tasks of the day, and the box of gold for all three.
struct EveryDayTaskInfo {
  uint32_t dwTime = 0;  // when they were made
  int32_t iToll = 0;
  std::array<OneTaskInfo, 3> taskInfo;
  bool bReceive = false;  // the box is taken
  int32_t iScore = 0;
  int32_t iDiamond = 0;
  int32_t iFinishCount = 0;
};

// From now on, renews the daily tasks of the stages around the player's present one. Also tells the screens
// the task of this room.
struct RestartDailyTasks {
  static constexpr uint16_t kRequest = 3;
};

// A stage's tasks, as they are sent to the screens.
struct DailyTasksRecord {
  static constexpr uint16_t kAnswer = 5;
  uint8_t isThisRoom = 0;
  uint8_t unused[3] = {};
  std::array<OneTaskInfo, 3> tasks;
  uint8_t isBoxTaken = 0;
  uint8_t unusedToo[3] = {};
  int32_t boxScore = 0;
  int32_t boxDiamond = 0;
  int32_t toll = 0;
};
static_assert(sizeof(DailyTasksRecord) == 104 && offsetof(DailyTasksRecord, isBoxTaken) == 88);

struct DailyTaskDoneRecord {
  static constexpr uint16_t kAnswer = 6;
  int32_t toll = 0;
  OneTaskInfo task;
};
static_assert(sizeof(DailyTaskDoneRecord) == 32);

// The daily catch tasks of the stages around the player's present one. They are renewed, but nothing counts a
// catch for them, so no player gets to see them.
class EveryDayTaskHelper : public engine::Object {
 public:
  static EveryDayTaskHelper* share();
  static void registerFeature();

  // From now on, renews the tasks of the stages around this one each day, and sends them to the screens.
  void init(int toll);
  // Called every second.
  void updateTime(float dt);
  void sendTaskInfo();

  // --- Nothing in the game calls these (progression/unused/SpareTasks.cpp) ---

  // Null for a task that doesn't exist, and while the date is unknown.
  const OneTaskInfo* getOneTaskInfo(int toll, int index) const;
  // Counts a catch. Returns the task that it completes, -2 when it counts for an unfinished one, and -1 when
  // it doesn't count.
  int addFish(int toll, int fishType);
  // Takes the box once all tasks are done.
  bool receiveBoxTask(int toll, int& score, int& diamond);

 private:
  EveryDayTaskHelper();
  void load();
  Json::Value state() const;
  void buildTasks();
  EveryDayTaskInfo* findTask(int toll);

  std::vector<EveryDayTaskInfo> stages_;
  int toll_ = 0;
  bool sendPending_ = true;
  StateFile file_;
};
