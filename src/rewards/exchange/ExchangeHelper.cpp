#include "rewards/exchange/ExchangeHelper.h"

ExchangeHelper* ExchangeHelper::share() {
  static auto* helper = new ExchangeHelper;
  return helper;
}

void ExchangeHelper::addRScore(int) {}

float ExchangeHelper::getRate(int) const {
  return 1;
}

bool ExchangeHelper::getIsOpenTask() const {
  return false;
}

void ExchangeHelper::addBullet(int) {}
