#include "progression/VipLevelHelper.h"

VipLevelHelper::VipLevelHelper() : file_("VipLevelHelper.dat", [] { return Json::Value(); }) {}

VipLevelHelper* VipLevelHelper::share() {
  static auto* helper = new VipLevelHelper;
  return helper;
}

int VipLevelHelper::getVipLevel(int) {
  return {};
}

int VipLevelHelper::getNextVipLevel() const {
  return {};
}

int VipLevelHelper::getNextMoney() const {
  return {};
}

int VipLevelHelper::getMoneyByLevel(int) {
  return {};
}

void VipLevelHelper::setPayMoney(int) {}

void VipLevelHelper::setFirstOne(bool) {}

void VipLevelHelper::setQuickPayMoneyScore(int) {}

void VipLevelHelper::setCloseTimesScore(int) {}

const VipRewardInfo* VipLevelHelper::getReward(int) {
  return {};
}

const VipRewardInfo* VipLevelHelper::receiveReward(int, bool) {
  return {};
}

int VipLevelHelper::isReceive(int) const {
  return {};
}

bool VipLevelHelper::CheckVipReceive() const {
  return {};
}

bool VipLevelHelper::CheckAutoFire() const {
  return {};
}

bool VipLevelHelper::CheckVipHead() const {
  return {};
}

bool VipLevelHelper::CheckAllNotice() const {
  return {};
}

int VipLevelHelper::GetVipReceiveFirstMultiple() const {
  return {};
}

int VipLevelHelper::GetVipMedalTaskMultiple() const {
  return {};
}

int VipLevelHelper::GetVipSkillTimeMultiple(int) const {
  return {};
}

int VipLevelHelper::GetVipPayBack() const {
  return {};
}

int VipLevelHelper::GetVipDailySignMultiple() const {
  return {};
}

int VipLevelHelper::GetVipTotalSignMultiple(int) const {
  return {};
}

int VipLevelHelper::GetCannonLevel(int) {
  return {};
}

int VipLevelHelper::GetVipInitScore() const {
  return {};
}

bool VipLevelHelper::CheckVipInitScore() const {
  return {};
}

void VipLevelHelper::SaveVipInitScoreDay() {}

bool VipLevelHelper::GetIsHaveNewGun(int) const {
  return {};
}

void VipLevelHelper::GetNewGun(int) {}

bool VipLevelHelper::CheckChangeCannonVip(int) const {
  return {};
}

int VipLevelHelper::GetCurrenCannonLevel(uint16_t) const {
  return {};
}

void VipLevelHelper::SetCurrenCannonLevel(uint16_t, int) {}

int VipLevelHelper::GetInitCannonLevel() {
  return {};
}

int VipLevelHelper::GetRandCannon(int) {
  return {};
}

void VipLevelHelper::AddBossScore(int) {}

void VipLevelHelper::EmptyBossScore() {}

bool VipLevelHelper::IsPayDoubleAgain(int, int) const {
  return {};
}

void VipLevelHelper::SetPayDoubleMark(int, int) {}

void VipLevelHelper::load() {}

Json::Value VipLevelHelper::state() const {
  return {};
}
