#include "progression/newplayer/NewPlayTaskHelper.h"

#include <algorithm>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/saved/SavedFiles.h"
#include "engine/files/Files.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

enum Status : int32_t { kOpen = 0, kFinished = 1, kPaid = 2 };

struct Run {
  int first;
  int count;
};
constexpr std::array<Run, NewPlayTaskHelper::kGroups> iNewPlayTaskCount = {{{0, 7},
                                                                            {7, 13},
                                                                            {20, 6},
                                                                            {26, 8},
                                                                            {34, 8},
                                                                            {42, 8},
                                                                            {50, 8},
                                                                            {58, 6},
                                                                            {64, 10},
                                                                            {74, 8},
                                                                            {82, 10},
                                                                            {92, 13},
                                                                            {105, 1},
                                                                            {106, 10}}};
constexpr std::array<Run, NewPlayTaskHelper::kTypes> iNewPlayTaskType = {
    {{0, 1}, {1, 7}, {8, 1}, {9, 1}, {10, 1}, {11, 1}, {12, 2}}};
// The order in which the types are offered.
constexpr std::array<int, NewPlayTaskHelper::kTypes> iNewPlayTaskShowOlder = {1, 5, 2, 3, 4, 6, 0};

bool isTask(int task) {
  return task >= 0 && task < NewPlayTaskHelper::kTasks;
}

bool isGroup(int group) {
  return group >= 0 && group < NewPlayTaskHelper::kGroups;
}

template <size_t N>
int fieldOf(const std::array<Run, N>& runs, int index, int field) {
  if (index < 0 || index >= static_cast<int>(N)) return 0;
  return field == 0 ? runs[index].first : field == 1 ? runs[index].count : 0;
}

// Calls `visit` with each group and task of a type, until it returns true.
template <class Visit>
bool anyTaskOf(int type, Visit visit) {
  const Run& groups = iNewPlayTaskType[type];
  for (int group = groups.first; group < groups.first + groups.count; ++group) {
    const Run& tasks = iNewPlayTaskCount[group];
    for (int task = tasks.first; task < tasks.first + tasks.count; ++task) {
      if (visit(group, task)) return true;
    }
  }
  return false;
}

}  // namespace

NewPlayTaskHelper* NewPlayTaskHelper::share() {
  static auto* helper = new NewPlayTaskHelper;
  return helper;
}

NewPlayTaskHelper::NewPlayTaskHelper()
    : file_(saved::kNewPlayTaskInfo, {{"iTaskValueInfo", iTaskValueInfo},
                                      {"iTaskStatus", iTaskStatus},
                                      {"bIsOpenNewPlayTask", &bIsOpenNewPlayTask},
                                      {"strDate", &strDate}}) {
  file_.load();
  loadConfig();
}

void NewPlayTaskHelper::loadConfig() {
  Json::Value config = json::parse(engine::Files::read("NewPlayTaskConf.json"));
  const Json::Value& rows = json::list(config, "NewPlayTaskInfo");
  for (int i = 0; i < kTasks; ++i) {
    auto value = [&row = rows[i]](const char* key) { return json::number32(row, key); };
    tasks_[i] = {value("TaskID"),     value("TaskType"),    value("TaskCount"), value("PrizeType"),
                 value("PrizeCount"), value("UploadValue"), value("UploadType")};
  }
}

void NewPlayTaskHelper::setIsStartNewPlayTask(bool start) {
  bIsOpenNewPlayTask = start;
  if (start) strDate = DateHelper::FormatToDay(DateHelper::now()) + " 00:00:01";
  file_.save();
}

int64_t NewPlayTaskHelper::getCountDown() const {
  constexpr int64_t kWeek = 7 * 24 * 3600;
  return DateHelper::StrToTime(strDate) + kWeek;
}

void NewPlayTaskHelper::count(ChainTask group, int n) {
  if (getIsStartNewPlayTask()) updateTaskInfo(static_cast<int>(group), n);
}

void NewPlayTaskHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  constexpr struct {
    int kind;
    ChainTask task;
  } kSpecialFish[] = {
      {FishTask::kBoss, ChainTask::kBoss},        {FishTask::kBigBoss, ChainTask::kBoss},
      {FishTask::kChain, ChainTask::kChain},      {FishTask::kBigThree, ChainTask::kBigThree},
      {FishTask::kBigFour, ChainTask::kBigFour},  {FishTask::kScreenBomb, ChainTask::kScreenBomb},
      {FishTask::kSameBomb, ChainTask::kSameBomb}};
  for (const auto& special : kSpecialFish) {
    if (special.kind == fish.kind) count(special.task, 1);
  }
}

void NewPlayTaskHelper::updateTaskInfo(int group, int count) {
  if (!isGroup(group)) return;
  addTo(iTaskValueInfo[group], count);
  const Run& tasks = iNewPlayTaskCount[group];
  for (int task = tasks.first; task < tasks.first + tasks.count; ++task) {
    bool isReached = iTaskValueInfo[group] >= tasks_[task].TaskCount;
    if (isReached && iTaskStatus[task] == kOpen) iTaskStatus[task] = kFinished;
  }
  file_.save();
  notice::UpdateNewPlayTask.post();
}

void NewPlayTaskHelper::getPrize(int task) {
  if (!isTask(task)) return;
  iTaskStatus[task] = kPaid;
  if (isAllDone()) bIsOpenNewPlayTask = false;
  file_.save();
}

bool NewPlayTaskHelper::isAllDone() const {
  return std::all_of(iTaskStatus.begin(), iTaskStatus.end(), [](int32_t status) { return status == kPaid; });
}

bool NewPlayTaskHelper::isDoneNewPlayTask(int index, bool byType) const {
  if (!byType) return isTask(index) && iTaskStatus[index] == kFinished;
  return index >= 0 && index < kTypes &&
         anyTaskOf(index, [this](int, int task) { return iTaskStatus[task] == kFinished; });
}

void NewPlayTaskHelper::getShowInfo(int& group, int& task) const {
  group = 0;
  task = 4;
  for (int type : iNewPlayTaskShowOlder) {
    bool isFound = anyTaskOf(type, [&](int itsGroup, int candidate) {
      if (iTaskStatus[candidate] != kOpen) return false;
      group = itsGroup;
      task = candidate;
      return true;
    });
    if (isFound) return;
  }
}

void NewPlayTaskHelper::getPrizeIconInfo(int task, std::string& picture, float& scale) const {
  int32_t prize = getNewPlayTaskInfo(task).prize().type;
  scale = prize == kRaffleTicketPrize ? 0.4f : 0.3f;
  if (const char* known = SeaPrizeLook::of(prize).picture; *known) picture = known;
}

NewPlayTaskInfo NewPlayTaskHelper::getNewPlayTaskInfo(int task) const {
  return isTask(task) ? tasks_[task] : NewPlayTaskInfo{};
}

int NewPlayTaskHelper::getDoneInfo(int group) const {
  return isGroup(group) ? iTaskValueInfo[group] : 0;
}

int NewPlayTaskHelper::getTaskStatus(int task) const {
  return isTask(task) ? iTaskStatus[task] : 0;
}

int NewPlayTaskHelper::getiNewPlayTaskCount(int group, int field) {
  return fieldOf(iNewPlayTaskCount, group, field);
}

int NewPlayTaskHelper::getiNewPlayTaskType(int type, int field) {
  return fieldOf(iNewPlayTaskType, type, field);
}
