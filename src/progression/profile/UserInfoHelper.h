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
  // Sex and head in one number, as services know them.
  static constexpr int kBoys = 100;
  static constexpr int kHeads = 5;  // for girls, and as many for boys
  int look() const { return GetSex() * kBoys + GetHeadDex(); }
  // UTF-8. A name with a banned word in it is hidden behind stars.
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
  std::string m_NickName = "qx_01";  // used when the file has no name
  int32_t m_iUserSign = 0;
  StateFile file_;
};
