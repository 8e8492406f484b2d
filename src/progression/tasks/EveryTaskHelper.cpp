#include "progression/tasks/EveryTaskHelper.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "server/ServerConfig.h"
#include "server/sea/FishConfInfo.h"

namespace {

constexpr int kAllRecords = 255;  // the key under which all records of a kind lie together
constexpr uint8_t kOpenScene = 1;
constexpr int32_t kClockWentBack = 43200;  // seconds counted when nobody knows how many passed
constexpr int kReliefsADay = 10;
constexpr int kSharesADay = 3;

int32_t passedSince(int32_t time) {
  int32_t now = DateHelper::GetSystemSecond();
  return now < time ? kClockWentBack : now - time;
}

// Seconds to wait for each relief of the day; the configuration may have fewer steps.
int32_t waitFor(int number) {
  const auto& steps = ServerConfig::sharedCfg().onlineRewards;
  return number >= 1 && number <= static_cast<int>(std::size(steps)) ? steps[number - 1].time : 0;
}

std::string reliefText(const LowReceive& relief) {
  return engine::format("%d|%d|%u|%d|%d|%d", relief.cbNumber, relief.lStartTime, relief.dwWaited,
                        relief.lStampTime, relief.cbState, relief.lWaitTime);
}

bool readRelief(const std::string& text, LowReceive& relief) {
  if (!EveryTaskHelper::CheckSplitCount(text, 5)) return false;
  auto fields = split(text, '|');
  relief.cbNumber = static_cast<uint8_t>(numberAt(fields[0]));
  relief.lStartTime = numberAt(fields[1]);
  relief.dwWaited = static_cast<uint32_t>(longNumberAt(fields[2]));
  relief.lStampTime = numberAt(fields[3]);
  relief.cbState = static_cast<uint8_t>(numberAt(fields[4]));
  relief.lWaitTime = numberAt(fields[5]);
  return true;
}

}  // namespace

EveryTaskHelper* EveryTaskHelper::share() {
  static EveryTaskHelper* helper = nullptr;
  if (!helper) {
    helper = new EveryTaskHelper;
    DateHelper::share()->setCallback(helper);
  }
  return helper;
}

void EveryTaskHelper::initCfg() {
  static bool done = false;
  if (done) return;
  done = true;
  engine::Random::reseed(DateHelper::GetSystemSecond());
  LocalDataHelper::loadLockInfo();
  ServerConfig::share()->loadcfg(false);
  m_lSceneOutTime = ServerConfig::sharedCfg().SceneTime;
}

void EveryTaskHelper::setBackground(bool background) {
  m_bBackGround = background;
  uint32_t now = DateHelper::GetWebTime();
  if (!background && now != 0) SynchServerTime(now);
}

bool EveryTaskHelper::CheckSplitCount(const std::string& text, int bars) {
  return std::count(text.begin(), text.end(), '|') == bars;
}

void EveryTaskHelper::AddLockScene(uint8_t number) {
  auto scene = std::find_if(m_vcLockScene.begin(), m_vcLockScene.end(),
                            [number](const LockSceneStatus& scene) { return scene.cbScene == number; });
  if (scene == m_vcLockScene.end()) scene = m_vcLockScene.insert(scene, LockSceneStatus());
  int32_t now = DateHelper::GetSystemSecond();
  *scene = {number, now, 0, now, 0, 0, 0};
  WriteLockScene();
}

void EveryTaskHelper::AddPassTime(LockSceneStatus& scene) {
  if (scene.cbScene == kOpenScene) return;
  scene.dwPassTime += static_cast<uint32_t>(passedSince(scene.lLastTime));
  scene.lLastTime = DateHelper::GetSystemSecond();
  if (scene.dwPassTime >= static_cast<uint32_t>(m_lSceneOutTime)) scene.cbUnlock = 1;
}

void EveryTaskHelper::WriteLockScene() {
  std::string text;
  for (LockSceneStatus& scene : m_vcLockScene) {
    if (scene.cbUnlock || scene.cbScene <= kOpenScene) continue;
    AddPassTime(scene);
    text += engine::format("%d|%d|%u|%d|%d|%d|%d|", scene.cbScene, scene.lStartTime, scene.dwPassTime,
                           scene.lLastTime, scene.cbUnlock, scene.cbFlag, scene.cbValue);
  }
  LocalDataHelper::setLockScene(kAllRecords, text);
}

void EveryTaskHelper::LoadLocalLockScene() {
  constexpr size_t kFields = 7;
  m_vcLockScene.clear();
  std::string text = LocalDataHelper::getLockScene(kAllRecords);
  auto fields = split(text, '|');
  for (size_t i = 0; i + kFields <= fields.size(); i += kFields) {
    m_vcLockScene.push_back({static_cast<uint8_t>(numberAt(fields[i])), numberAt(fields[i + 1]),
                             static_cast<uint32_t>(longNumberAt(fields[i + 2])), numberAt(fields[i + 3]),
                             static_cast<uint8_t>(numberAt(fields[i + 4])),
                             static_cast<uint8_t>(numberAt(fields[i + 5])),
                             static_cast<uint8_t>(numberAt(fields[i + 6]))});
  }
  AddLockScene(kOpenScene);
}

std::vector<LockSceneStatus> EveryTaskHelper::GetLockSceneStatus() {
  constexpr size_t kScenes = 20;
  std::vector<LockSceneStatus> scenes = m_vcLockScene;
  for (size_t i = scenes.size(); i < kScenes; ++i) {
    LockSceneStatus open;
    open.cbScene = static_cast<uint8_t>(i + 1);
    open.cbUnlock = 1;
    scenes.push_back(open);
  }
  scenes.resize(kScenes);
  return scenes;
}

void EveryTaskHelper::AddPassTime(int seconds) {
  for (LockSceneStatus& scene : m_vcLockScene) {
    if (scene.cbUnlock || scene.cbScene == kOpenScene) continue;
    scene.dwPassTime += static_cast<uint32_t>(seconds);
    scene.lLastTime = DateHelper::GetSystemSecond();
  }
  if (m_LowReceive.cbState != LowReceive::kWaiting) return;
  m_LowReceive.dwWaited += static_cast<uint32_t>(seconds);
  uint32_t now = DateHelper::GetWebTime();
  if (now != 0 && m_LowReceive.dwWaited >= static_cast<uint32_t>(m_LowReceive.lWaitTime))
    SynchServerTime(now);
}

void EveryTaskHelper::LoadLowReceive() {
  uint32_t now = DateHelper::GetWebTime();
  if (!readRelief(LocalDataHelper::getLowReceive(), m_LowReceive)) {
    m_LowReceive = {};
    if (now != 0) FirstReceive(now);
    return;
  }
  if (now == 0) return;
  if (m_LowReceive.lStartTime == -1) {
    m_LowReceive.lStartTime = m_LowReceive.lStampTime - static_cast<int32_t>(m_LowReceive.dwWaited);
  }
  if (DateHelper::CheckSameDate(m_LowReceive.lStartTime, now)) {
    SynchServerTime(now);
  } else {
    FirstReceive(now);
  }
}

void EveryTaskHelper::WriteLowReceive() {
  LocalDataHelper::setLowReceive(reliefText(m_LowReceive));
}

void EveryTaskHelper::FirstReceive(uint32_t time) {
  m_LowReceive = {};
  m_LowReceive.cbNumber = 1;
  m_LowReceive.lStartTime = static_cast<int32_t>(time);
  m_LowReceive.lWaitTime = waitFor(1);
  WriteLowReceive();
}

void EveryTaskHelper::SynchServerTime(uint32_t time) {
  LowReceive& relief = m_LowReceive;
  int32_t now = static_cast<int32_t>(time);
  if (relief.cbState == LowReceive::kWaiting && relief.lStartTime != 0) {
    if (relief.lStartTime == -1) {
      relief.lStartTime = now;
      if (!DateHelper::CheckSameDate(relief.lStampTime, now)) return FirstReceive(time);
    } else if (relief.lStartTime > now) {
      relief.lStartTime = now;
      relief.dwWaited = 0;
    } else {
      relief.dwWaited = static_cast<uint32_t>(now - relief.lStartTime);
    }
    if (relief.dwWaited >= static_cast<uint32_t>(relief.lWaitTime)) relief.cbState = LowReceive::kReady;
  }
  WriteLowReceive();
}

bool EveryTaskHelper::NextLowReceive() {
  if (m_LowReceive.cbNumber >= kReliefsADay) {
    m_LowReceive.cbState = LowReceive::kAllUsed;
    WriteLowReceive();
    return false;
  }
  uint32_t now = DateHelper::GetWebTime();
  uint8_t number = static_cast<uint8_t>(m_LowReceive.cbNumber + 1);
  m_LowReceive = {};
  m_LowReceive.cbNumber = number;
  m_LowReceive.lStampTime = static_cast<int32_t>(now);
  m_LowReceive.lWaitTime = waitFor(number);
  WriteLowReceive();
  if (now != 0) SynchServerTime(now);
  return true;
}

int EveryTaskHelper::GetLowReceiveCount() {
  return m_LowReceive.cbState == LowReceive::kAllUsed ? 0 : kReliefsADay - m_LowReceive.cbNumber;
}

void EveryTaskHelper::receiveTimecallback(uint32_t time) {
  SynchServerTime(time);
  if (!DateHelper::CheckSameDate(m_LowReceive.lStartTime, time)) FirstReceive(time);
}

bool EveryTaskHelper::InitTask(EveryTaskStatus& task, const EveryTaskInfo& definition, int stage) {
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
  if (const LockScene* scene = g_GlobalUnits.getTollChest(task.cbStage)) {
    int64_t percent = 50 + engine::Random::below(21);
    task.lPrize = static_cast<int32_t>(int64_t{scene->minCannon} * info.lifeMax * task.wNeed * percent / 100 +
                                       scene->pearls + kBasePrize);
  }
  return true;
}

void EveryTaskHelper::WriteEveryTask() {
  std::string text;
  for (const EveryTaskStatus& task : m_TaskStatus) {
    text +=
        engine::format("%d|%d|%d|%d|%d|%d|%s|%s|%d|", task.cbStage, task.cbFishKind, task.wCount, task.wNeed,
                       task.lPrize, task.cbDone, task.strIcon.c_str(), task.strPlist.c_str(), task.lRotation);
  }
  LocalDataHelper::setEveryTask(kAllRecords, text);
}

void EveryTaskHelper::SynchEveryTask(int time) {
  if (CheckTheDayReceive(time)) return;
  LocalDataHelper::setEveryTaskReceiveDate(time);
  WriteEveryTask();
}

bool EveryTaskHelper::CheckTheDayReceive(int time) {
  return DateHelper::CheckSameDate(LocalDataHelper::getEveryTaskReceiveDate(), time);
}

EveryTaskStatus* EveryTaskHelper::GetTollTask(uint8_t stage) {
  auto task = std::find_if(m_TaskStatus.begin(), m_TaskStatus.end(), [stage](const EveryTaskStatus& task) {
    return task.cbStage == stage && !task.cbDone;
  });
  return task == m_TaskStatus.end() ? nullptr : &*task;
}

bool EveryTaskHelper::CheckTaskProgress(uint8_t stage, uint8_t fishKind, EveryTaskStatus& out) {
  EveryTaskStatus* task = GetTollTask(stage);
  if (!task || task->cbFishKind != fishKind) return false;
  if (++task->wCount >= task->wNeed) task->cbDone = 1;
  out = *task;
  return true;
}

void EveryTaskHelper::SaveShared(bool shared) {
  LocalDataHelper::setTodayShareData(engine::format("%d|%d", shared, DateHelper::GetSystemSecond()));
}

bool EveryTaskHelper::CheckTodayShare() {
  std::string text = LocalDataHelper::getTodayShareData();
  if (!CheckSplitCount(text, 1)) return false;
  auto fields = split(text, '|');
  return numberAt(fields[0]) != 0 && DateHelper::CheckSameDate(numberAt(fields[1]));
}

bool EveryTaskHelper::CheckTodayShareTimes() {
  return numberAt(LocalDataHelper::getTodayShareTimesData()) < kSharesADay;
}

void EveryTaskHelper::SaveTodayShareTimes() {
  SetPopShareTime();
  LocalDataHelper::setTodayShareTimesData(
      std::to_string(numberAt(LocalDataHelper::getTodayShareTimesData()) + 1));
}

bool EveryTaskHelper::CheckPopShare() {
  return !CheckTodayShare() && CheckTodayShareTimes() && !DateHelper::CheckSameHalfHour(m_lPopShareTime);
}

void EveryTaskHelper::SetPopShareTime() {
  m_lPopShareTime = DateHelper::GetSystemSecond();
}
