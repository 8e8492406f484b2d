#include "progression/DailyLandHelper.h"

DailyLandHelper::DailyLandHelper() : file_("DailyLandHelper.dat", [] { return Json::Value(); }) {}

DailyLandHelper* DailyLandHelper::share() {
  static auto* helper = new DailyLandHelper;
  return helper;
}

void DailyLandHelper::RestDailyLand() {}

void DailyLandHelper::RestContinuSignTask() {}

void DailyLandHelper::RestTotalSignTask() {}

void DailyLandHelper::RestDailySignTask() {}

bool DailyLandHelper::CheckSignSameMonth() const {
  return {};
}

bool DailyLandHelper::CheckDailySign() const {
  return {};
}

int DailyLandHelper::GetTodayDate() const {
  return {};
}

void DailyLandHelper::UpdateDailySignTask() {}

void DailyLandHelper::SetSignTime() {}

void DailyLandHelper::UpdateContinuSignTask() {}

void DailyLandHelper::UpdateTotalSignTask() {}

int DailyLandHelper::GetMaxContinuDay() const {
  return {};
}

int DailyLandHelper::GetMaxTotalDay() const {
  return {};
}

bool DailyLandHelper::CheckForgetSign() const {
  return {};
}

int DailyLandHelper::FinishForgetSign() {
  return {};
}

bool DailyLandHelper::CheckContinuSign() const {
  return {};
}

bool DailyLandHelper::CheckTotalSign() const {
  return {};
}

SignTaskInfo DailyLandHelper::GetContinuSignTask(int) const {
  return {};
}

SignTaskInfo DailyLandHelper::GetTotalSignTask(int) const {
  return {};
}

void DailyLandHelper::SetContinuSignTask(int, uint8_t) {}

void DailyLandHelper::SetTotalSignTask(int, uint8_t) {}

DailySignCell DailyLandHelper::GetDailySignTask(int) const {
  return {};
}

void DailyLandHelper::SetDailySignStatus(int, uint8_t) {}

void DailyLandHelper::SetDailySignFinish(int, bool) {}

std::pair<int, int> DailyLandHelper::GetNewSignPrizeInfo(int) const {
  return {};
}

int DailyLandHelper::GetMonthDay(int, int) {
  return {};
}

int DailyLandHelper::GetPosFirstDayInWeek(int, int) {
  return {};
}

bool DailyLandHelper::CheckSendTruePlayTime(int) {
  return {};
}

void DailyLandHelper::SetSendTruePlayTime(int) {}

bool DailyLandHelper::CheckSendBigFishRoom(int) const {
  return {};
}

void DailyLandHelper::SetSendBigFishRoomTime(int) {}

void DailyLandHelper::SetFirstJoinGame(bool) {}

void DailyLandHelper::AddAveragePay() {}

void DailyLandHelper::RestAveragePay() {}

void DailyLandHelper::load() {}

Json::Value DailyLandHelper::state() const {
  return {};
}
