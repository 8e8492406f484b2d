#include "progression/tasks/EveryTaskHelper.h"

#include "core/saved/LocalDataHelper.h"
#include "engine/base/Random.h"
#include "progression/unused/LockedRooms.h"
#include "progression/unused/ReliefClock.h"
#include "server/ServerConfig.h"
#include "server/cannons/RoomPrices.h"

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
  RoomPrices::loadLockInfo();
  ServerConfig::share()->loadcfg(false);
  LockedRooms::setSceneOutTime(ServerConfig::sharedCfg().SceneTime);
}

void EveryTaskHelper::setBackground(bool background) {
  m_bBackGround = background;
  uint32_t now = DateHelper::GetWebTime();
  if (!background && now != 0) ReliefClock::SynchServerTime(now);
}

void EveryTaskHelper::receiveTimecallback(uint32_t time) {
  ReliefClock::receiveTimecallback(time);
}

void EveryTaskHelper::LoadLowReceive() {
  ReliefClock::LoadLowReceive();
}

void EveryTaskHelper::WriteLowReceive() {
  ReliefClock::WriteLowReceive();
}

void EveryTaskHelper::WriteLockScene() {
  LockedRooms::WriteLockScene();
}
