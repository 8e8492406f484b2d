#include "progression/tasks/EveryDayTaskHelper.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

// How many fish each of the three tasks asks for.
struct Need {
  int least;
  int choices;
};
constexpr std::array<Need, 3> kNeeds = {{{30, 7}, {3, 3}, {1, 1}}};

}  // namespace

EveryDayTaskHelper* EveryDayTaskHelper::share() {
  static EveryDayTaskHelper* helper = nullptr;
  if (!helper) {
    helper = new EveryDayTaskHelper;
    helper->retain();
    helper->load();
  }
  return helper;
}

void EveryDayTaskHelper::registerFeature() {
  Requests::lobby().answer<RestartDailyTasks>([] {
    share()->init(ThroughTaskHelper::share()->getTollIDNow());
    ThroughTaskHelper::share()->sendTollInfo();
  });
}

EveryDayTaskHelper::EveryDayTaskHelper() : file_(saved::kEveryDayTask, [this] { return state(); }) {}

void EveryDayTaskHelper::load() {
  for (const Json::Value& entry : file_.load()) {
    EveryDayTaskInfo& stage = stages_.emplace_back();
    stage.dwTime = static_cast<uint32_t>(json::number(entry, "dwTime"));
    stage.iToll = json::number32(entry, "iToll");
    stage.bReceive = json::flag(entry, "bReceive");
    stage.iScore = json::number32(entry, "iScore");
    stage.iDiamond = json::number32(entry, "iDiamond");
    stage.iFinishCount = json::number32(entry, "iFinishCount");
    const Json::Value& tasks = json::list(entry, "taskInfo");
    for (Json::ArrayIndex i = 0; i < stage.taskInfo.size(); ++i) {
      OneTaskInfo& task = stage.taskInfo[i];
      task.bFinish = json::flag(tasks[i], "bFinish");
      task.iFishType = json::number32(tasks[i], "iFishType");
      task.iTotalCount = json::number32(tasks[i], "iTotalCount");
      task.iCount = json::number32(tasks[i], "iCount");
      task.iReward = json::number32(tasks[i], "iReward");
      task.iDiamond = json::number32(tasks[i], "iDiamond");
    }
  }
}

Json::Value EveryDayTaskHelper::state() const {
  Json::Value state(Json::arrayValue);
  for (const EveryDayTaskInfo& stage : stages_) {
    Json::Value entry;
    entry["dwTime"] = stage.dwTime;
    entry["iToll"] = stage.iToll;
    entry["bReceive"] = stage.bReceive;
    entry["iScore"] = stage.iScore;
    entry["iDiamond"] = stage.iDiamond;
    entry["iFinishCount"] = stage.iFinishCount;
    for (const OneTaskInfo& task : stage.taskInfo) {
      Json::Value one;
      one["bFinish"] = task.bFinish != 0;
      one["iFishType"] = task.iFishType;
      one["iTotalCount"] = task.iTotalCount;
      one["iCount"] = task.iCount;
      one["iReward"] = task.iReward;
      one["iDiamond"] = task.iDiamond;
      entry["taskInfo"].append(std::move(one));
    }
    state.append(std::move(entry));
  }
  return state;
}

void EveryDayTaskHelper::init(int toll) {
  toll_ = toll;
  engine::Scheduler::every({this, &EveryDayTaskHelper::updateTime}, 1);
}

void EveryDayTaskHelper::updateTime(float) {
  uint32_t now = DateHelper::GetWebTime();
  if (now == 0) return;
  if (stages_.empty() || Days::hasBegun(stages_.front().dwTime, now, file_)) {
    buildTasks();
    sendTaskInfo();
  } else if (sendPending_) {
    sendPending_ = false;
    sendTaskInfo();
  }
}

void EveryDayTaskHelper::buildTasks() {
  constexpr int kStagesBefore = 2;
  int vip = VipLevelHelper::share()->getVipLevel();
  int first = std::max(1, toll_ - kStagesBefore - vip);
  stages_.clear();
  for (int toll = first; toll < first + vip + kStagesBefore + 1; ++toll) {
    EveryDayTaskInfo& stage = stages_.emplace_back();
    stage.dwTime = DateHelper::GetWebTime();
    stage.iToll = toll;
    stage.iScore = 240 + 60 * toll;
    stage.iDiamond = 16 + 4 * toll;
    for (size_t i = 0; i < stage.taskInfo.size(); ++i) {
      stage.taskInfo[i].iTotalCount = kNeeds[i].least + engine::Random::below(kNeeds[i].choices);
      stage.taskInfo[i].iDiamond = toll + 9;
    }
    std::array<int32_t, 3> fish = drawTaskFish(toll_);
    for (size_t i = 0; i < fish.size(); ++i) stage.taskInfo[i].iFishType = fish[i];
  }
  file_.save();
}

void EveryDayTaskHelper::sendTaskInfo() {
  for (const EveryDayTaskInfo& stage : stages_) {
    DailyTasksRecord record;
    if (DateHelper::GetWebTime() != 0) {
      record.isThisRoom = stage.iToll == g_GlobalUnits.room;
      record.tasks = stage.taskInfo;
    }
    record.isBoxTaken = stage.bReceive;
    record.boxScore = stage.iScore;
    record.boxDiamond = stage.iDiamond;
    record.toll = stage.iToll;
    tell(record);
  }
}
