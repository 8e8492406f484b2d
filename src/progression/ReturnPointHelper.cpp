#include "progression/ReturnPointHelper.h"

ReturnPointHelper::ReturnPointHelper() : file_("ReturnPointHelper.dat", [] { return Json::Value(); }) {}

ReturnPointHelper* ReturnPointHelper::share() {
  static auto* helper = new ReturnPointHelper;
  return helper;
}

void ReturnPointHelper::ChangeClickNum(int) {}

void ReturnPointHelper::ChangeClickTime(int) {}

float ReturnPointHelper::GetOneClickNum() const {
  return {};
}

void ReturnPointHelper::ChangeAllReturnPoint(int) {}

void ReturnPointHelper::ChangeDayReturnPoint(int) {}

void ReturnPointHelper::load() {}

Json::Value ReturnPointHelper::state() const {
  return {};
}
