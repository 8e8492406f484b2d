#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "server/player/VipLevels.h"

// "VipLevel.dat": one file for the player's VIP level, his cannons and the marks of his purchases. Each part
// belongs to a class of its own, and only that class reads and changes it.
struct VipFile {
  static constexpr int kCannonKinds = 25;
  static constexpr int kPriceTiers = 9;

  static VipFile& share();
  void save() { file.save(); }
  StateFile file;

  // The part of VipLevelHelper.
  int32_t m_iPayMoney = 0;
  std::array<std::string, 10> m_strReceiveDay;
  std::array<bool, VipLevels::kHighest + 1> m_bReceive;  // true = the level's reward is still unclaimed
  bool m_bFirstVipGet = true;  // true until the levels reached so far are marked as claimed
  std::string m_strVipIntiScoreDay;
  bool m_bShowPop = false;
  int32_t m_iBossScore = 0;

  // The part of CannonWardrobe.
  std::array<bool, kCannonKinds> m_bShowVipGun;    // true = that kind has never been put on
  std::array<bool, kCannonKinds> m_bGetNewGun1{};  // entry k: kind k + 7 is owned
  int32_t m_iCannonLevel = 0;                      // on the player's own seat

  // The part of PurchaseMarks.
  bool m_bFirst = false;
  int32_t m_iQuickPayMoneyScore = 0;
  int32_t m_iCloseTimesScore = 0;
  std::array<int32_t, kPriceTiers> m_iPayDoubleMark{};

 private:
  VipFile();
  std::vector<StateField> fields();
};
