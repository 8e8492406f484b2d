#include "progression/UserInfoHelper.h"

UserInfoHelper* UserInfoHelper::share() {
  static auto* helper = new UserInfoHelper;
  return helper;
}

uint8_t UserInfoHelper::GetSex() const {
  return {};
}

int UserInfoHelper::GetHeadDex() const {
  return {};
}

std::string UserInfoHelper::GetNickName() const {
  return {};
}
