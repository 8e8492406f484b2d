#include "progression/unused/CatchTasks.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/cannons/RoomPrices.h"
#include "server/sea/FishConfInfo.h"

namespace {

constexpr int kAllRecords = 255;  // the key under which all records are stored

}  // namespace

bool CatchTasks::InitTask(EveryTaskStatus& task, const EveryTaskInfo& definition, int stage) {
  using FishSpace::SingleFishInfo;
  constexpr int kBasePrize = 300;
  std::vector<SingleFishInfo> small;
  std::vector<SingleFishInfo> fish;
  FishSpace::FishConfInfo::AnalyCfg(small, fish, stage);
  fish.insert(fish.end(), small.begin(), small.end());
  std::erase_if(fish, [&definition](const SingleFishInfo& info) {
    return info.lifeMax < definition.wMinMultiple || info.lifeMax > definition.wMaxMultiple;
  });
  if (fish.empty()) return false;

  const SingleFishInfo& info = fish[engine::Random::below(static_cast<int64_t>(fish.size()))];
  task = {};
  task.cbStage = static_cast<uint8_t>(stage);
  task.cbFishKind = static_cast<uint8_t>(info.type);
  task.wNeed = static_cast<uint16_t>(definition.wMinNeed +
                                     engine::Random::below(definition.wMaxNeed - definition.wMinNeed + 1));
  task.strIcon = info.framePrefix;
  task.strPlist = info.plistName;
  task.lRotation = info.rotation;
  if (const LockScene* scene = RoomPrices::getTollChest(task.cbStage)) {
    int64_t percent = 50 + engine::Random::below(21);
    task.lPrize = static_cast<int32_t>(int64_t{scene->minCannon} * info.lifeMax * task.wNeed * percent / 100 +
                                       scene->pearls + kBasePrize);
  }
  return true;
}

void CatchTasks::WriteEveryTask() {
  std::string text;
  for (const EveryTaskStatus& task : m_TaskStatus) {
    text +=
        engine::format("%d|%d|%d|%d|%d|%d|%s|%s|%d|", task.cbStage, task.cbFishKind, task.wCount, task.wNeed,
                       task.lPrize, task.cbDone, task.strIcon.c_str(), task.strPlist.c_str(), task.lRotation);
  }
  LocalDataHelper::setEveryTask(kAllRecords, text);
}

void CatchTasks::SynchEveryTask(int time) {
  if (CheckTheDayReceive(time)) return;
  LocalDataHelper::setEveryTaskReceiveDate(time);
  WriteEveryTask();
}

bool CatchTasks::CheckTheDayReceive(int time) {
  return DateHelper::CheckSameDate(LocalDataHelper::getEveryTaskReceiveDate(), time);
}

EveryTaskStatus* CatchTasks::GetTollTask(uint8_t stage) {
  auto task = std::find_if(m_TaskStatus.begin(), m_TaskStatus.end(), [stage](const EveryTaskStatus& task) {
    return task.cbStage == stage && !task.cbDone;
  });
  return task == m_TaskStatus.end() ? nullptr : &*task;
}

bool CatchTasks::CheckTaskProgress(uint8_t stage, uint8_t fishKind, EveryTaskStatus& out) {
  EveryTaskStatus* task = GetTollTask(stage);
  if (!task || task->cbFishKind != fishKind) return false;
  if (++task->wCount >= task->wNeed) task->cbDone = 1;
  out = *task;
  return true;
}

std::vector<EveryTaskInfo> CatchTasks::GetMeetConditionTask(const std::vector<EveryTaskInfo>& definitions,
                                                            int multiple) {
  auto last = std::find_if(definitions.begin(), definitions.end(),
                           [multiple](const EveryTaskInfo& each) { return each.wMaxMultiple > multiple; });
  return {definitions.begin(), last == definitions.end() ? last : last + 1};
}

bool CatchTasks::CharToTask(const std::string& text, EveryTaskStatus& task) {
  constexpr size_t kFields = 9;
  auto fields = split(text, '|');
  if (fields.size() != kFields) return false;
  auto number = [&fields](int field) { return numberAt(fields[field]); };
  task = {static_cast<uint8_t>(number(0)),
          static_cast<uint8_t>(number(1)),
          static_cast<uint16_t>(number(2)),
          static_cast<uint16_t>(number(3)),
          number(4),
          static_cast<uint8_t>(number(5)),
          std::string(fields[6]),
          std::string(fields[7]),
          number(8)};
  return true;
}
