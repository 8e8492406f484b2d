#pragma once

#include <cstdint>
#include <string>

// The player's profile: name, sex and head picture.
class UserInfoHelper {
 public:
  static UserInfoHelper* share();

  // 0 = girl, 1 = boy.
  uint8_t GetSex() const;
  int GetHeadDex() const;
  // UTF-8.
  std::string GetNickName() const;
};
