// Nothing in the game calls this: catches for the tasks of the day, their box, and a stage's prize that
// grows.
#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"

EveryDayTaskInfo* EveryDayTaskHelper::findTask(int toll) {
  auto stage = std::find_if(stages_.begin(), stages_.end(),
                            [toll](const EveryDayTaskInfo& stage) { return stage.iToll == toll; });
  return stage == stages_.end() ? nullptr : &*stage;
}

const OneTaskInfo* EveryDayTaskHelper::getOneTaskInfo(int toll, int index) const {
  const EveryDayTaskInfo* stage = const_cast<EveryDayTaskHelper*>(this)->findTask(toll);
  if (!stage || DateHelper::GetWebTime() == 0) return nullptr;
  return index >= 0 && index < static_cast<int>(stage->taskInfo.size()) ? &stage->taskInfo[index] : nullptr;
}

int EveryDayTaskHelper::addFish(int toll, int fishType) {
  EveryDayTaskInfo* stage = findTask(toll);
  if (!stage) return -1;
  auto task = std::find_if(
      stage->taskInfo.begin(), stage->taskInfo.end(),
      [fishType](const OneTaskInfo& task) { return !task.bFinish && task.iFishType == fishType; });
  if (task == stage->taskInfo.end()) return -1;
  task->bFinish = ++task->iCount >= task->iTotalCount;
  file_.save();
  return task->bFinish ? static_cast<int>(task - stage->taskInfo.begin()) : -2;
}

bool EveryDayTaskHelper::receiveBoxTask(int toll, int& score, int& diamond) {
  EveryDayTaskInfo* stage = findTask(toll);
  if (!stage || stage->bReceive) return false;
  for (const OneTaskInfo& task : stage->taskInfo) {
    if (!task.bFinish) return false;
  }
  stage->bReceive = true;
  ++stage->iFinishCount;
  score = stage->iScore;
  diamond = stage->iDiamond;
  file_.save();
  return true;
}

bool ThroughTaskHelper::addScore(int score) {
  constexpr int kStep = 100;     // gold that raises the prize by 1
  constexpr int kMostTimes = 3;  // the prize grows to this many times the first one
  int now = getTollIDNow();
  ThroughTaskInfo* task = find(now);
  if (!task || now != g_GlobalUnits.room) return false;
  int before = task->iRewardNow;
  int most = task->Reward * kMostTimes;
  if (before >= most) return false;
  task->scoreRemainder += score;
  if (task->scoreRemainder < kStep) return false;
  task->iRewardNow = std::min(before + task->scoreRemainder / kStep, most);
  task->scoreRemainder %= kStep;
  file_.save();
  return true;
}
