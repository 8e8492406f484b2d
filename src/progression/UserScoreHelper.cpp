#include "progression/UserScoreHelper.h"

UserScoreHelper* UserScoreHelper::share() {
  static UserScoreHelper* instance = nullptr;
  if (!instance) {
    instance = new UserScoreHelper;
    instance->load();
  }
  return instance;
}

void UserScoreHelper::load() {}

bool UserScoreHelper::save() {
  return CheckSign();
}

void UserScoreHelper::Sign() {
  me_.szSign = GetSignStr();
}

bool UserScoreHelper::CheckSign() const {
  return me_.szSign == GetSignStr();
}

std::string UserScoreHelper::GetSignStr() const {
  return {};
}

UserScoreStatus* UserScoreHelper::getOtherUserScore(uint16_t chair) {
  return chair < seats_.size() ? &seats_[chair] : nullptr;
}

std::string UserScoreHelper::UserScoreToChar(const UserScoreStatus&) {
  return {};
}

bool UserScoreHelper::CharToUserScore(UserScoreStatus&, const std::string& text) {
  return !text.empty();
}
