#include "server/FishControlHelper.h"

FishControlHelper* FishControlHelper::share() {
  if (!g_pFishControlHelper) new FishControlHelper;
  return g_pFishControlHelper;
}

FishControlHelper::FishControlHelper() {
  g_pFishControlHelper = this;
  retain();
  load();
}

void FishControlHelper::init(ServerConfig* config) {
  config_ = config;
}

float FishControlHelper::getRate(int64_t) {
  return 1;
}

void FishControlHelper::payFinish(int, int64_t) {}

void FishControlHelper::checkAccident(int64_t) {}

void FishControlHelper::updateControl() {}

const FishControlHelper::ControlBlock& FishControlHelper::getControlConfig() const {
  return blocks_[0];
}

bool FishControlHelper::isPayUser() const {
  return false;
}

void FishControlHelper::load() {}

void FishControlHelper::save() {}
