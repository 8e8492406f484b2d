#pragma once

#include <cstdint>
#include <string>

#include "core/Notice.h"
#include "core/saved/StateFile.h"

namespace notice {
inline Notice<> ChangeUserInfo;  // name or picture have changed
}  // namespace notice

// The player's profile: name, sex and head picture.
class UserInfoHelper {
 public:
  static UserInfoHelper* share();

  // 0 = girl, 1 = boy.
  uint8_t GetSex() const { return static_cast<uint8_t>(m_cbSex); }
  void SetSex(uint8_t sex);
  // 0 to 4.
  int GetHeadDex() const;
  void SetHeadDex(int head);
  // Both in one number, as services know it.
  static constexpr int kBoys = 100;
  static constexpr int kHeads = 5;  // for girls, and as many for boys
  int look() const { return GetSex() * kBoys + GetHeadDex(); }
  // UTF-8; stars when there is a word in it that nobody should read.
  std::string GetNickName() const;
  void SetNickName(const std::string& name);
  // Whether a name may be shown.
  static bool isClean(const std::string& name);

  // A mark that the start screen keeps here.
  uint8_t GetUserSign() const { return static_cast<uint8_t>(m_iUserSign); }
  void SetUserSign(uint8_t sign);

 private:
  UserInfoHelper();
  void changed();

  int32_t m_cbSex = 0;
  int32_t m_iHeadDex = 0;
  std::string m_NickName = "qx_01";  // when the file has none
  int32_t m_iUserSign = 0;
  StateFile file_;
};
