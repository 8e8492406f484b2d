#include "server/UserClassHelper.h"

UserClassHelper* UserClassHelper::share() {
  if (!g_pUserClassHelper) new UserClassHelper;
  return g_pUserClassHelper;
}

UserClassHelper::UserClassHelper() {
  g_pUserClassHelper = this;
  retain();
}

void UserClassHelper::stopGame() {
  playing_ = false;
}

void UserClassHelper::countTime(float) {}

void UserClassHelper::fire(int, int64_t) {
  playing_ = true;
}

void UserClassHelper::changeCannon() {}

void UserClassHelper::payMoney(int) {}

void UserClassHelper::fishDead(int) {}

void UserClassHelper::setLastClass(int64_t) {}

int UserClassHelper::getTypeBySum() const {
  return kNewPlayer;
}

int UserClassHelper::getTypeByLast() const {
  return kNewPlayer;
}

int UserClassHelper::getDay(int, int) {
  return 10000;
}

void UserClassHelper::load() {}

void UserClassHelper::save() {}
