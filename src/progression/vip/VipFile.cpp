#include "progression/vip/VipFile.h"

#include <algorithm>

#include "core/saved/SavedFiles.h"
#include "engine/base/Text.h"

VipFile& VipFile::share() {
  static auto* kept = new VipFile;
  return *kept;
}

VipFile::VipFile() : file(saved::kVipLevel, fields()) {
  m_bReceive.fill(true);
  m_bShowVipGun.fill(true);
  file.load();
  m_iPayMoney = std::max(m_iPayMoney, 0);
}

std::vector<StateField> VipFile::fields() {
  std::vector<StateField> fields = {
      {"m_iPayMoney", &m_iPayMoney},
      {"m_bFirst", &m_bFirst},
      {"m_iQuickPayMoneyScore", &m_iQuickPayMoneyScore},
      {"m_iCloseTimesScore", &m_iCloseTimesScore},
      {"m_bReceive", m_bReceive},
      {"m_bShowVipGun", m_bShowVipGun},
      {"m_bGetNewGun1", m_bGetNewGun1},
      {"m_bGetNewGun", &m_bGetNewGun1[0]},  // the first gun has a key of its own as well
      {"m_iCannonLevel", &m_iCannonLevel},
      {"m_bFirstVipGet", &m_bFirstVipGet},
      {"m_strVipIntiScoreDay", &m_strVipIntiScoreDay},
      {"m_bShowPop", &m_bShowPop},
      {"m_iBossScore", &m_iBossScore},
      {"m_iPayDoubleMark", m_iPayDoubleMark},
  };
  for (size_t i = 0; i < m_strReceiveDay.size(); ++i) {
    fields.push_back({engine::format("m_strReceiveDay%zu", i), &m_strReceiveDay[i]});
  }
  return fields;
}
