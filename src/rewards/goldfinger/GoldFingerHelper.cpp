#include "rewards/goldfinger/GoldFingerHelper.h"

#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/Talk.h"
#include "server/player/UserClassHelper.h"

GoldFingerHelper* GoldFingerHelper::share() {
  static auto* helper = new GoldFingerHelper;
  return helper;
}

GoldFingerHelper::GoldFingerHelper()
    : file_(saved::kGoldFinger, {{"m_iShowTimes", &m_iShowTimes},
                                 {"m_iShootCounts", &m_iShootCounts},
                                 {"m_lCurrenTime", &m_lCurrenTime}}) {
  file_.load();
}

void GoldFingerHelper::netClosed() {
  UserClassHelper::Class type = UserClassHelper::share()->getTypeByLast();
  if (type != UserClassHelper::kPaysLittle && type != UserClassHelper::kPaysMuch) return;
  SetShootTimes();
  if (IsShowGoldFinger()) tell(GoldFingerDue{});
}

void GoldFingerHelper::SetShootTimes() {
  constexpr int kSavedEvery = 50;
  if (Days::hasBegun(m_lCurrenTime, DateHelper::GetWebTime(), file_)) m_iShowTimes = m_iShootCounts = 0;
  if (++m_iShootCounts % kSavedEvery == 0) file_.save();
}

bool GoldFingerHelper::IsShowGoldFinger() const {
  constexpr int64_t kHitsADraw = 1000;
  return m_iShootCounts > (m_iShowTimes + 1) * kHitsADraw;
}

void GoldFingerHelper::SetShowTimes() {
  ++m_iShowTimes;
  file_.save();
}

void GoldFingerHelper::InitShootTimes() {
  m_iShootCounts = 0;
  file_.save();
}

GoldFinger GoldFingerHelper::RandGoldFingerReasult() const {
  constexpr GoldFinger kOrder[] = {GoldFinger::kGold,          GoldFinger::kRaffleTickets,
                                   GoldFinger::kSkillPackages, GoldFinger::kCannonBans,
                                   GoldFinger::kFireSkill,     GoldFinger::kDoubleGold};
  constexpr int kPercentEach = 17;  // and 15 for the last
  return kOrder[engine::Random::below(100) / kPercentEach];
}

GoldFinger GoldFingerHelper::GetGoldFingerReasult(int64_t gold) const {
  struct Share {
    int64_t below;
    int percent;  // how many of the doublings drawn are kept
  };
  constexpr Share kShares[] = {{50000, 100}, {500000, 50}, {1000000, 20}, {7000000, 10}, {20000000, 2}};
  GoldFinger result = RandGoldFingerReasult();
  if (result != GoldFinger::kDoubleGold) return result;
  for (const Share& share : kShares) {
    if (gold >= share.below) continue;
    if (share.percent == 100 || engine::Random::below(100) >= 100 - share.percent) return result;
    break;
  }
  while (result == GoldFinger::kDoubleGold) result = RandGoldFingerReasult();
  return result;
}
