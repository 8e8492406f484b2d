#include "progression/tasks/ThroughTaskHelper.h"

#include <algorithm>
#include <cstddef>
#include <cstring>

#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Text.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"

namespace {

constexpr int kClaims = 5;
constexpr int kDaysOpen = 5;  // the day of the opening included

template <size_t N>
void copyText(const std::string& text, char (&out)[N]) {
  std::memcpy(out, text.data(), std::min(text.size(), N - 1));
}

const FishSpace::SingleFishInfo* fishOf(const ThroughTaskInfo& stage) {
  return stage.iToll <= ThroughTaskHelper::kLastWithOrdinaryFish
             ? FishSpace::FishConfInfo::GetFishInfo(stage.FishType)
             : FishSpace::FishTask::share()->getFishInfo(stage.FishType);
}

int32_t webTime() {
  return static_cast<int32_t>(DateHelper::GetWebTime());
}

}  // namespace

ThroughTaskHelper* ThroughTaskHelper::share() {
  static auto* helper = new ThroughTaskHelper;
  return helper;
}

ThroughTaskHelper::ThroughTaskHelper() : file_(saved::kThroughTask, [this] { return state(); }) {
  load();
}

void ThroughTaskHelper::load() {
  ReadIniHelper config;
  config.ReadFileData("toll.ini");
  Json::Value saved = file_.load();
  for (int i = 0; i < kStages; ++i) {
    ThroughTaskInfo& stage = stages_[i];
    stage.iToll = i + 1;
    std::string section = std::to_string(stage.iToll);
    stage.FishType = config.GetValueInt("FishType", section);
    stage.FishCount = config.GetValueInt("FishCount", section);
    stage.Reward = config.GetValueInt("Reward", section);
    stage.RewardType = config.GetValueInt("RewardType", section);
    stage.RewardCount = config.GetValueInt("RewardCount", section);
    stage.MinScore = config.GetValueInt("MinScore", section);
    stage.MaxScore = config.GetValueInt("MaxScore", section);

    const Json::Value entry = saved.isArray() ? saved[i] : Json::Value();
    stage.iCount = json::number32(entry, "iCount");
    stage.bOpen = json::flag(entry, "bOpen");
    stage.iRewardNow = json::number32(entry, "iRewardNow", stage.Reward);
    stage.lOpenTime = json::number32(entry, "lOpenTime");
    stage.lGetPrizeTime = json::number32(entry, "lGetPrizeTime");
    stage.iGetPrizeCount = json::number32(entry, "iGetPrizeCount");
  }
  if (saved.isNull()) file_.save();
}

Json::Value ThroughTaskHelper::state() const {
  Json::Value state(Json::arrayValue);
  for (const ThroughTaskInfo& stage : stages_) {
    Json::Value entry;
    entry["iCount"] = stage.iCount;
    entry["bOpen"] = stage.bOpen;
    entry["iRewardNow"] = stage.iRewardNow;
    entry["lOpenTime"] = stage.lOpenTime;
    entry["lGetPrizeTime"] = stage.lGetPrizeTime;
    entry["iGetPrizeCount"] = stage.iGetPrizeCount;
    state.append(std::move(entry));
  }
  return state;
}

ThroughTaskInfo* ThroughTaskHelper::find(int stage) {
  return stage >= 1 && stage <= kStages ? &stages_[stage - 1] : nullptr;
}

const ThroughTaskInfo* ThroughTaskHelper::getThroughTaskInfo(int stage) const {
  return const_cast<ThroughTaskHelper*>(this)->find(stage);
}

int ThroughTaskHelper::getTollIDNow() const {
  int stage = kFirstOfMap;
  while (IsTollOpen(stage)) ++stage;
  return stage - 1;
}

void ThroughTaskHelper::sendTollInfo() const {
  StageTaskRecord record;
  record.room = g_GlobalUnits.room;
  if (const ThroughTaskInfo* stage = getThroughTaskInfo(record.room)) {
    record.fishType = stage->FishType;
    if (const FishSpace::SingleFishInfo* fish = fishOf(*stage)) {
      copyText(fish->framePrefix, record.icon);
      copyText(fish->animName, record.animation);
    }
    record.fishCount = stage->FishCount;
    record.count = stage->iCount;
    record.reward = stage->Reward;
  }
  tell(record);
}

void ThroughTaskHelper::fishCaught(const FishSpace::FishBase& fish) {
  int room = g_GlobalUnits.room;
  bool ordinary = fish.kind == FishSpace::FishBase::kOrdinary;
  if (room < kFirstOfMap || room > kStages || ordinary != (room <= kLastWithOrdinaryFish)) return;
  int counted = addFish(room, ordinary ? fish.fishType : fish.kind);
  if (counted == 0) return;
  if (counted == 2) {
    int32_t prize = find(room)->Reward;
    tell(StageTaskDone{prize});
    Prizes::give({{kGoldPrize, prize}});
  }
  sendTollInfo();
}

int ThroughTaskHelper::fishStillNeeded(int room) const {
  const ThroughTaskInfo* task = getThroughTaskInfo(room);
  return task ? std::max(0, task->FishCount - task->iCount) : 0;
}

bool ThroughTaskHelper::mayStay(int room, int64_t gold) const {
  constexpr int kLastLimitedRoom = 9;
  constexpr int kWarningRoom = 2;
  const ThroughTaskInfo* task = getThroughTaskInfo(room);
  if (room > kLastLimitedRoom || !task || task->MaxScore == -1 || gold < task->MaxScore) return true;
  if (room != kWarningRoom) return false;
  VipLevelHelper* vip = VipLevelHelper::share();
  bool warned = vip->GetPopDialog();
  vip->SetPopDialog(true);
  return warned;
}

int ThroughTaskHelper::bestRoom(int64_t gold) const {
  constexpr int kOrdinaryRooms = 5;
  for (int room = kOrdinaryRooms; room > 1; --room) {
    const ThroughTaskInfo* limits = getThroughTaskInfo(room);
    if (limits && limits->MinScore <= gold) return room;
  }
  return 1;
}

int ThroughTaskHelper::addFish(int stage, int fishType) {
  ThroughTaskInfo* task = find(stage);
  if (!task || !task->bOpen || task->FishType != fishType || task->iCount >= task->FishCount) return 0;
  ++task->iCount;
  file_.save();
  if (task->iCount < task->FishCount) return 1;
  if (stage == 30) PanStatisticsHelper::share()->useFunction(5106, 0);
  if (stage == 20) PanStatisticsHelper::share()->useFunction(5105, 0);
  return 2;
}

void ThroughTaskHelper::SetTollOpen(int stage, bool open) {
  ThroughTaskInfo* task = find(stage);
  if (!task) return;
  task->bOpen = open;
  if (open) {
    task->iCount = 0;
    task->lOpenTime = webTime();
    task->iGetPrizeCount = kClaims;
  }
  file_.save();
}

bool ThroughTaskHelper::IsTollOpen(int stage) const {
  const ThroughTaskInfo* task = getThroughTaskInfo(stage);
  return task && task->bOpen;
}

bool ThroughTaskHelper::IsTollFinish(int stage) const {
  const ThroughTaskInfo* task = getThroughTaskInfo(stage);
  return task && task->iCount >= task->FishCount;
}

int ThroughTaskHelper::getDaysLeft(int stage) {
  ThroughTaskInfo* task = find(stage);
  if (!task || webTime() == 0) return kDaysOpen;
  if (task->bOpen && task->lOpenTime == 0) {
    // The stage was opened before the date was known: its days begin now.
    task->lOpenTime = webTime();
    file_.save();
  }
  return static_cast<int>(std::max<int64_t>(kDaysOpen - Days::since(task->lOpenTime, webTime(), file_), 0));
}

bool ThroughTaskHelper::CheckTollClose(int stage) {
  return getDaysLeft(stage) == 0;
}

void ThroughTaskHelper::closeOldStages() {
  for (int stage = kFirstOfMap; stage <= kStages; ++stage) {
    if (IsTollOpen(stage) && CheckTollClose(stage)) SetTollOpen(stage, false);
  }
}

bool ThroughTaskHelper::CheckGetTollPrize(int stage) {
  ThroughTaskInfo* task = find(stage);
  return task && Days::isOver(task->lGetPrizeTime, webTime()) && task->iGetPrizeCount > 0 &&
         IsTollFinish(stage);
}

void ThroughTaskHelper::GetTollPrize(int stage) {
  ThroughTaskInfo* task = find(stage);
  if (!task || webTime() == 0 || task->iGetPrizeCount <= 0) return;
  --task->iGetPrizeCount;
  task->lGetPrizeTime = webTime();
  file_.save();
}

int ThroughTaskHelper::GetMaxOpenTollID() const {
  int stage = kStages;
  while (stage >= kFirstOfMap && !IsTollFinish(stage)) --stage;
  return stage;
}
