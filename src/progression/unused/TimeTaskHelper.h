#pragma once

#include "progression/tasks/OneTaskInfo.h"

struct StartTimeTask {
  static constexpr uint16_t kRequest = 4;
};
struct TimeTaskRecord {
  static constexpr uint16_t kAnswer = 50;
  OneTaskInfo task;
};
struct TimeTaskDone {
  static constexpr uint16_t kAnswer = 51;
  OneTaskInfo task;
};

// Nothing in the game starts this: a short catch task in the ordinary rooms, against the clock; then a pause,
// then the next one.
class TimeTaskHelper {
 public:
  static TimeTaskHelper* share();
  static void registerFeature();

  void start(int room);
  // Called every second.
  void updateTime(float dt);

  // A catch: 0 = it completes the task, -2 = it counts, -1 = it doesn't.
  int addFish(int toll, int fishType);
  void sendTaskInfo();
  // 0 for a room or a difficulty that doesn't exist.
  static int GetTaskReward(int difficulty, int room);

 private:
  TimeTaskHelper() = default;
  void resetTask();
  void startPause();

  int room_ = 0;
  OneTaskInfo task_;
  int pause_ = 0;  // seconds until the next task; 0 = one is running
};
