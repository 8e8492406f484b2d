#include "progression/ThroughTaskHelper.h"

ThroughTaskHelper::ThroughTaskHelper() : file_("ThroughTaskHelper.dat", [] { return Json::Value(); }) {}

ThroughTaskHelper* ThroughTaskHelper::share() {
  static auto* helper = new ThroughTaskHelper;
  return helper;
}

const ThroughTaskInfo* ThroughTaskHelper::getThroughTaskInfo(int) const {
  return {};
}

int ThroughTaskHelper::getTollIDNow() const {
  return {};
}

void ThroughTaskHelper::sendTollInfo() const {}

int ThroughTaskHelper::addFish(int, int) {
  return {};
}

void ThroughTaskHelper::SetTollOpen(int, bool) {}

bool ThroughTaskHelper::IsTollOpen(int) const {
  return {};
}

bool ThroughTaskHelper::IsTollFinish(int) const {
  return {};
}

bool ThroughTaskHelper::CheckTollClose(int) const {
  return {};
}

bool ThroughTaskHelper::CheckGetTollPrize(int) const {
  return {};
}

void ThroughTaskHelper::GetTollPrize(int) {}

int ThroughTaskHelper::GetMaxOpenTollID() const {
  return {};
}

bool ThroughTaskHelper::addScore(int) {
  return {};
}

void ThroughTaskHelper::load() {}

Json::Value ThroughTaskHelper::state() const {
  return {};
}

ThroughTaskInfo* ThroughTaskHelper::find(int) {
  return {};
}
