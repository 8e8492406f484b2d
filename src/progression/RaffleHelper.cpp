#include "progression/RaffleHelper.h"

RaffleHelper::RaffleHelper() : file_("RaffleHelper.dat", [] { return Json::Value(); }) {}

RaffleHelper* RaffleHelper::share() {
  static auto* helper = new RaffleHelper;
  return helper;
}

void RaffleHelper::addLottery(int) {}

void RaffleHelper::setLottery(int) {}

int RaffleHelper::subLotteryCount(int, RaffleResult&) {
  return {};
}

int RaffleHelper::randResult(int) const {
  return {};
}

void RaffleHelper::load() {}
