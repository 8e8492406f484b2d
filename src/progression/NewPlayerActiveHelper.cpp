#include "progression/NewPlayerActiveHelper.h"

NewPlayerActiveHelper::NewPlayerActiveHelper()
    : file_("NewPlayerActiveHelper.dat", [] { return Json::Value(); }) {}

NewPlayerActiveHelper* NewPlayerActiveHelper::share() {
  static NewPlayerActiveHelper* helper = nullptr;
  if (!helper) {
    helper = new NewPlayerActiveHelper;
    helper->retain();
  }
  return helper;
}

void NewPlayerActiveHelper::CheckNewPayerTask(uint8_t, int) {}

int NewPlayerActiveHelper::GetNewPlayerTaskTheDay() const {
  return {};
}

bool NewPlayerActiveHelper::IsNewPlayerDay() const {
  return {};
}

const NewPlayerInfo* NewPlayerActiveHelper::getNewPlayerInfo(int) const {
  return {};
}

const NewPlayerInfo* NewPlayerActiveHelper::getNewPlayerInitInfo(int) {
  return {};
}

const NewPlayerPrize* NewPlayerActiveHelper::getNewPlayerPrize(int) {
  return {};
}

void NewPlayerActiveHelper::setNewPlayerInfoStatus(int, int) {}

void NewPlayerActiveHelper::setNewPlayerBall(int) {}

int NewPlayerActiveHelper::GetMaxSameNum() const {
  return {};
}

int NewPlayerActiveHelper::GetMaxNumCount() const {
  return {};
}

void NewPlayerActiveHelper::CheckTaskFinish() {}

void NewPlayerActiveHelper::SetTaskFinish(int) {}

void NewPlayerActiveHelper::RetroActiveFinish(int) {}

void NewPlayerActiveHelper::FreshenFinish(int) {}

void NewPlayerActiveHelper::SetDayDex(int) {}

bool NewPlayerActiveHelper::IsRetroActive(int) const {
  return {};
}

bool NewPlayerActiveHelper::IsGetActiveTaskPrize() const {
  return {};
}

int NewPlayerActiveHelper::GetDexTasking() const {
  return {};
}

void NewPlayerActiveHelper::SetPayMoney(int) {}

bool NewPlayerActiveHelper::GetSkillTaskFinish(int) const {
  return {};
}

void NewPlayerActiveHelper::SetSkillTaskFinish(int, bool) {}

void NewPlayerActiveHelper::SetNewPlayerMark(int) {}

void NewPlayerActiveHelper::load() {}

Json::Value NewPlayerActiveHelper::state() const {
  return {};
}

void NewPlayerActiveHelper::SetNewPlayerTime() {}

void NewPlayerActiveHelper::onNetTimeFinish(void*) {}

std::array<int, 10> NewPlayerActiveHelper::daysOfNumbers() const {
  return {};
}
