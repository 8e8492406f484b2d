#include "progression/unused/LockedRooms.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"

namespace {

constexpr int kAllRecords = 255;  // the key under which all records are stored
constexpr uint8_t kOpenScene = 1;
constexpr int32_t kClockWentBack = 43200;  // seconds counted when nobody knows how many passed

int32_t passedSince(int32_t time) {
  int32_t now = DateHelper::GetSystemSecond();
  return now < time ? kClockWentBack : now - time;
}

}  // namespace

void LockedRooms::AddLockScene(uint8_t number) {
  auto scene = std::find_if(m_vcLockScene.begin(), m_vcLockScene.end(),
                            [number](const LockSceneStatus& scene) { return scene.cbScene == number; });
  if (scene == m_vcLockScene.end()) scene = m_vcLockScene.insert(scene, LockSceneStatus());
  int32_t now = DateHelper::GetSystemSecond();
  *scene = {number, now, 0, now, 0, 0, 0};
  WriteLockScene();
}

void LockedRooms::AddPassTime(LockSceneStatus& scene) {
  if (scene.cbScene == kOpenScene) return;
  scene.dwPassTime += static_cast<uint32_t>(passedSince(scene.lLastTime));
  scene.lLastTime = DateHelper::GetSystemSecond();
  if (CheckLock(scene.dwPassTime)) scene.cbUnlock = 1;
}

void LockedRooms::WriteLockScene() {
  std::string text;
  for (LockSceneStatus& scene : m_vcLockScene) {
    if (scene.cbUnlock || scene.cbScene <= kOpenScene) continue;
    AddPassTime(scene);
    text += engine::format("%d|%d|%u|%d|%d|%d|%d|", scene.cbScene, scene.lStartTime, scene.dwPassTime,
                           scene.lLastTime, scene.cbUnlock, scene.cbFlag, scene.cbValue);
  }
  LocalDataHelper::setLockScene(kAllRecords, text);
}

void LockedRooms::LoadLocalLockScene() {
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

std::vector<LockSceneStatus> LockedRooms::GetLockSceneStatus() {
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

void LockedRooms::AddPassTime(int seconds) {
  for (LockSceneStatus& scene : m_vcLockScene) {
    if (scene.cbUnlock || scene.cbScene == kOpenScene) continue;
    scene.dwPassTime += static_cast<uint32_t>(seconds);
    scene.lLastTime = DateHelper::GetSystemSecond();
  }
}

bool LockedRooms::CheckLock(uint32_t passed) {
  return passed >= static_cast<uint32_t>(m_lSceneOutTime);
}
