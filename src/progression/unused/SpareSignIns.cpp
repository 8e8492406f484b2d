// Nothing in the game calls this: marks, counts and VIP multiples for signing in.
#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/ServerConfig.h"

void DailyLandHelper::SetDailySignFinish(int cell, bool finish) {
  if (cell >= 0 && cell < kCells) g_DailySignInfo[cell].bFinish = finish;
  file_.save();
}

bool DailyLandHelper::CheckSendBigFishRoom(int room) const {
  uint32_t now = DateHelper::GetWebTime();
  return room >= 1 && room <= kBigFishRooms && now != 0 &&
         !DateHelper::CheckSameDate(m_lSendBigFishRoomTime[room - 1], now);
}

void DailyLandHelper::SetSendBigFishRoomTime(int room) {
  if (room < 1 || room > kBigFishRooms || DateHelper::GetWebTime() == 0) return;
  m_lSendBigFishRoomTime[room - 1] = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}

void DailyLandHelper::AddAveragePay() {
  addTo(m_lAveragePay, 15);
  file_.save();
}

void DailyLandHelper::RestAveragePay() {
  m_lAveragePay = 0;
  file_.save();
}

bool DailyLandHelper::checkContinueDay(uint32_t now, int& count) {
  constexpr int64_t kNineHours = 9 * 3600;
  constexpr int kRound = 7;
  std::string text = LocalDataHelper::getLanded();
  auto fields = split(text, '|');
  count = 1;
  if (fields.size() != 2) return true;
  int stored = numberAt(fields[1]);
  if (DateHelper::CheckSameDate(longNumberAt(fields[0]) - kNineHours, now - kNineHours)) {
    count = stored;
    return false;
  }
  count = stored >= 1 && stored < kRound ? stored + 1 : 1;
  return true;
}

void DailyLandHelper::saveContinueDay(uint32_t time, int count) {
  LocalDataHelper::setLanded(engine::format("%u|%d", time, count));
}

int VipLevelHelper::GetVipDailySignMultiple() const {
  return getVipLevel() >= 1 ? 2 : 1;
}

int VipLevelHelper::GetVipTotalSignMultiple(int kind) const {
  if (kind != 0 && kind != 1) return 1;
  return getVipLevel() >= ServerConfig::share()->GetScoreCfg().iDailyTotalVip[kind] ? 2 : 1;
}
