#include "rewards/exchange/ExchangeHelper.h"

#include "core/CGlobalUnits.h"
#include "server/DropPrize.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/sea/FishBase.h"

ExchangeHelper* ExchangeHelper::share() {
  static auto* helper = new ExchangeHelper;
  return helper;
}

void ExchangeHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (!FishSpace::FishesManageServer::isRScore(fish.kind)) return;
  addRScore(fish.life / 10);
  DropPrize::from(fish, DropPrize::RScore);
}

void ExchangeHelper::addRScore(int) {}

float ExchangeHelper::getRate(int) const {
  return 1;
}

void ExchangeHelper::shotFired() {
  constexpr int kLastRoom = 5;
  int room = g_GlobalUnits.room;
  if (ServerConfig::share()->GetChannelCfg().bExChangeTel_HW == 1 && getIsOpenTask() && room >= 1 &&
      room <= kLastRoom) {
    addBullet(1);
  }
}

bool ExchangeHelper::getIsOpenTask() const {
  return false;
}

void ExchangeHelper::addBullet(int) {}

void ExchangeHelper::getTaskInfo(int& fired, int& needed, int& prize) const {
  fired = needed = prize = 0;
}

int ExchangeHelper::getDoneTaskPrizeCount() const {
  return 0;
}

int ExchangeHelper::getRScore() const {
  return 0;
}

bool ExchangeHelper::checkExchange(int) const {
  return false;
}
