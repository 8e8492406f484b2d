#include "progression/AdvertisingHelper.h"

AdvertisingHelper::AdvertisingHelper() : file_("AdvertisingHelper.dat", [] { return Json::Value(); }) {}

AdvertisingHelper* AdvertisingHelper::share() {
  static auto* helper = new AdvertisingHelper;
  return helper;
}

bool AdvertisingHelper::CheckActiveInit() {
  return {};
}

bool AdvertisingHelper::getCanGetPrize() const {
  return {};
}

bool AdvertisingHelper::getCanGetPrizeNow() const {
  return {};
}

int AdvertisingHelper::getCountDown() const {
  return {};
}

SeaPrizeInfo AdvertisingHelper::getPrizeInfo() {
  return {};
}

bool AdvertisingHelper::CheckActiveInit1() {
  return {};
}

int AdvertisingHelper::getADDoubleTime() {
  return {};
}

int AdvertisingHelper::getADPrizeScoreCount(int&, int&) {
  return {};
}

int AdvertisingHelper::getADPrizeScore() {
  return {};
}

void AdvertisingHelper::load() {}

Json::Value AdvertisingHelper::state() const {
  return {};
}

int AdvertisingHelper::baseScore() {
  return {};
}
