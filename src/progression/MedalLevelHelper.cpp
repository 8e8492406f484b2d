#include "progression/MedalLevelHelper.h"

MedalLevelHelper::MedalLevelHelper() : file_("MedalLevelHelper.dat", [] { return Json::Value(); }) {}

MedalLevelHelper* MedalLevelHelper::share() {
  static MedalLevelHelper* helper = nullptr;
  if (!helper) {
    helper = new MedalLevelHelper;
    helper->retain();
  }
  return helper;
}

int MedalLevelHelper::getMedalLevel() const {
  return {};
}

int MedalLevelHelper::getNextMedalScore() const {
  return {};
}

int MedalLevelHelper::getMedalScore(uint16_t) const {
  return {};
}

int MedalLevelHelper::RandOtherMedalLevel(int) {
  return {};
}

void MedalLevelHelper::SetMedalScore(int) {}

void MedalLevelHelper::AddMedalScore(int) {}

void MedalLevelHelper::AddTodayMedalScore(int) {}

void MedalLevelHelper::Sign_Medalcore() {}

bool MedalLevelHelper::CheckSign_MedalScore() const {
  return {};
}

std::string MedalLevelHelper::GetSignStr_Medalscore() const {
  return {};
}

void MedalLevelHelper::checkMedal(uint8_t, int) {}

const MedalInfo* MedalLevelHelper::getMedalInfo(int) const {
  return {};
}

void MedalLevelHelper::FinishMedalTaskPrize(int) {}

bool MedalLevelHelper::CheckGetMedalTaskPrize(int) const {
  return {};
}

bool MedalLevelHelper::checkTodayMedal(int) const {
  return {};
}

bool MedalLevelHelper::CheckGetTodayTaskPrize(int) const {
  return {};
}

void MedalLevelHelper::FinishTodayMedal(int) {}

bool MedalLevelHelper::CheckRestFrutionLayer() const {
  return {};
}

void MedalLevelHelper::RestFrutionTask() {}

void MedalLevelHelper::SetSendFinish(bool) {}

void MedalLevelHelper::onTimer(float) {}

void MedalLevelHelper::load() {}

Json::Value MedalLevelHelper::state() const {
  return {};
}

void MedalLevelHelper::finishTask(int) {}

void MedalLevelHelper::markWelfareLevels() {}
