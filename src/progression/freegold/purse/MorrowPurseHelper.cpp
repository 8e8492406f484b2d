#include "progression/freegold/purse/MorrowPurseHelper.h"

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "progression/vip/VipLevelHelper.h"

namespace {

// What has to be spent for the next point: the fuller the purse, the more.
int stepFor(int points) {
  struct Step {
    int below;
    int cost;
  };
  for (Step step : {Step{1000, 10}, {2100, 50}, {4200, 100}, {7300, 200}, {10000, 500}}) {
    if (points < step.below) return step.cost;
  }
  return 1000;
}

}  // namespace

MorrowPurseHelper* MorrowPurseHelper::share() {
  static auto* helper = new MorrowPurseHelper;
  return helper;
}

MorrowPurseHelper::MorrowPurseHelper()
    : file_(saved::kMorrowPurse, {{"m_lMorrowPurseScore", &m_lMorrowPurseScore},
                                  {"m_lTodayTotalScore", &m_lTodayTotalScore},
                                  {"m_lTodayPurseScore", &m_lTodayPurseScore},
                                  {"m_lCurrenTime", &m_lCurrenTime}}) {
  file_.load();
}

void MorrowPurseHelper::AddTodayTotalScore(int spent) {
  closeYesterday();
  int vip = VipLevelHelper::share()->getVipLevel();
  addTo(m_lTodayTotalScore, vip < 2 ? int64_t{spent} * 3 : spent);
  if (m_lTodayPurseScore >= 0) {
    int step = stepFor(m_lTodayPurseScore);
    addTo(m_lTodayPurseScore, int64_t{m_lTodayTotalScore / step} * (vip >= 1 ? 2 : 1));
    m_lTodayTotalScore %= step;
  }
  file_.save();
}

void MorrowPurseHelper::closeYesterday() {
  if (m_lCurrenTime == 0 || !Days::isOver(m_lCurrenTime, DateHelper::GetWebTime())) return;
  if (m_lTodayPurseScore == 0) return RestMorrowPurse();
  if (m_lMorrowPurseScore == m_lTodayPurseScore) return;
  m_lMorrowPurseScore = m_lTodayPurseScore;
  file_.save();
}

bool MorrowPurseHelper::IsGetMorrowPurseScore() {
  if (IsMorrowPurseDate() == 2) RestMorrowPurse();
  closeYesterday();
  return m_lMorrowPurseScore > 0;
}

int MorrowPurseHelper::IsMorrowPurseDate() {
  return Days::since(m_lCurrenTime, DateHelper::GetWebTime(), file_) <= 1 ? 1 : 2;
}

void MorrowPurseHelper::RestMorrowPurse() {
  m_lMorrowPurseScore = 0;
  m_lTodayTotalScore = 0;
  m_lTodayPurseScore = 0;
  if (DateHelper::GetWebTime() != 0) m_lCurrenTime = static_cast<int32_t>(DateHelper::GetWebTime());
  file_.save();
}
