#include "rewards/scratchcard/ScratchHelper.h"

#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "server/player/UserClassHelper.h"

ScratchHelper* ScratchHelper::share() {
  static auto* helper = new ScratchHelper;
  return helper;
}

ScratchHelper::ScratchHelper()
    : file_(saved::kScratch, {{"m_iPlayTimes", &m_iPlayTimes}, {"m_iShootCounts", &m_iShootCounts}}) {
  file_.load();
}

void ScratchHelper::netClosed() {
  if (UserClassHelper::share()->getTypeByLast() != UserClassHelper::kLongPlay) return;
  SetShootCounts();
  if (IsShowScratchDlg()) offer();
}

void ScratchHelper::offer() {
  constexpr int kUsage = 1109;
  int32_t prize = GetScratchPrize();
  PanStatisticsHelper::share()->useFunction(kUsage, prize);
  tell(ScratchCardDue{prize});
  SetPlayTimes();
}

// Saved only now and then: losing a few hits does no harm.
void ScratchHelper::SetShootCounts() {
  constexpr int kSavedEvery = 50;
  if (++m_iShootCounts % kSavedEvery == 0) file_.save();
}

bool ScratchHelper::IsShowScratchDlg() const {
  constexpr int64_t kHitsACard = 2000;
  return m_iShootCounts > (m_iPlayTimes + 1) * kHitsACard;
}

int ScratchHelper::GetScratchPrize() {
  constexpr int kFirstPrizes[] = {20000, 300000, 5000, 0};
  constexpr int kLaterPrize = 5000;
  if (m_iPlayTimes >= 0 && m_iPlayTimes < 4) return kFirstPrizes[m_iPlayTimes];
  return engine::Random::below(100) < 50 ? 0 : kLaterPrize;
}

void ScratchHelper::SetPlayTimes() {
  ++m_iPlayTimes;
  file_.save();
}
