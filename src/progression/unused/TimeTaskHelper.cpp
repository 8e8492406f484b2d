#include "progression/unused/TimeTaskHelper.h"

#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

using engine::Random;

constexpr int kSecondsForTask = 180;
constexpr int kShortestPause = 240;
constexpr int kPauses = 61;

constexpr int kRooms = 4;
constexpr int kDifficulties = 3;
constexpr int kRewards[kRooms][kDifficulties] = {
    {200, 300, 300}, {800, 1200, 1200}, {1000, 2000, 2000}, {2000, 4000, 4000}};

// How many fish a task asks for, by difficulty.
struct Need {
  int least;
  int choices;
};
constexpr Need kNeeds[kDifficulties] = {{30, 6}, {3, 3}, {1, 2}};

}  // namespace

TimeTaskHelper* TimeTaskHelper::share() {
  static auto* helper = new TimeTaskHelper;
  return helper;
}

void TimeTaskHelper::registerFeature() {
  Requests::lobby().answer<StartTimeTask>([] {
    share()->start(g_GlobalUnits.room);
    FishSpace::FishesManageServer::share(true)->startTaskClock();
  });
}

void TimeTaskHelper::start(int room) {
  room_ = room;
  resetTask();
}

void TimeTaskHelper::resetTask() {
  std::array<int32_t, kDifficulties> fish = drawTaskFish(room_);
  int difficulty = Random::below(kDifficulties);
  task_ = {};
  task_.iFishType = fish[difficulty];
  task_.iTotalCount = kNeeds[difficulty].least + Random::below(kNeeds[difficulty].choices);
  task_.iReward = GetTaskReward(difficulty, room_);
  task_.iSeconds = kSecondsForTask;
  pause_ = 0;
  sendTaskInfo();
}

void TimeTaskHelper::startPause() {
  pause_ = kShortestPause + Random::below(kPauses);
}

void TimeTaskHelper::updateTime(float) {
  if (pause_ > 0) {
    if (--pause_ == 0) resetTask();
  } else if (task_.iSeconds > 0) {
    if (--task_.iSeconds == 0) startPause();
  }
}

int TimeTaskHelper::addFish(int toll, int fishType) {
  constexpr int kRoomWithoutTask = 5;
  bool isRunning = task_.iSeconds > 0 && !task_.bFinish;
  if (toll == kRoomWithoutTask || !isRunning || task_.iFishType != fishType) return -1;
  if (++task_.iCount < task_.iTotalCount) return -2;
  task_.bFinish = 1;
  startPause();
  tell(TimeTaskDone{task_});
  return 0;
}

void TimeTaskHelper::sendTaskInfo() {
  tell(TimeTaskRecord{task_});
}

int TimeTaskHelper::GetTaskReward(int difficulty, int room) {
  bool exists = difficulty >= 0 && difficulty < kDifficulties && room >= 1 && room <= kRooms;
  return exists ? kRewards[room - 1][difficulty] : 0;
}
