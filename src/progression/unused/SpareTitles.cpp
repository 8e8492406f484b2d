// Nothing in the game calls this: how far the player is with his titles, and the titles that nobody gets yet.
#include <algorithm>

#include "core/DateHelper.h"
#include "progression/titles/HonorHelper.h"
#include "server/PanStatisticsHelper.h"

namespace {

constexpr int kDaysShown = 30;

int64_t daysSince(int64_t time) {
  return DateHelper::DayNumber(DateHelper::now()) - DateHelper::DayNumber(time);
}

}  // namespace

void HonorHelper::CheckFishRank(int rank) {
  if (rank == 1 && m_iStatus[kFishRank] == kNotHeld) grant(kFishRank);
}

void HonorHelper::CheckAllHonor() {
  constexpr int kUsage = 1946;
  bool holdsOthers = std::find(m_iStatus.begin() + 1, m_iStatus.end(), kNotHeld) == m_iStatus.end();
  if (m_iStatus[kAllTitles] != kNotHeld || !holdsOthers) return;
  grant(kAllTitles);
  PanStatisticsHelper::share()->comeRoom(kUsage);
}

HonorHelper::Progress HonorHelper::progressOf(int title) const {
  switch (title) {
    case kFourSea:
      return {m_iFourSea, kFourSeaFish};
    case kRichMan:
      return {m_iRichMan, kRichManGold};
    case kCatchFish:
      return {m_iCatchFish, kCaughtFish};
    case kMatchRank:
      return {m_iMatchRank, kMatches};
    default:
      return {};
  }
}

int HonorHelper::GetBtnStatus(int title) const {
  return m_iStatus[title >= 0 && title < kTitles ? title : 0];
}

void HonorHelper::SetBtnStatus(int title, int state) {
  if (title < 0 || title >= kTitles) return;
  m_iStatus[title] = state;
  file_.save();
}

void HonorHelper::SetBtnTime(int title, int time) {
  if (title < 0 || title >= kTitles) return;
  m_iHonorTime[title] = time;
  file_.save();
}

int HonorHelper::GetBtnLeaveTime(int title) const {
  if (title < 0 || title >= kTitles) return kDaysShown;
  return kDaysShown - static_cast<int>(std::clamp<int64_t>(daysSince(m_iHonorTime[title]), 0, kDaysShown));
}

int HonorHelper::GetHonorRank(int board) const {
  return m_iHonorRank[board == 1 ? 1 : 0];
}

int HonorHelper::GetHonorRankScore(int board) const {
  return m_iHonorRankScore[board == 1 ? 1 : 0];
}

void HonorHelper::SetHonorRank(int board, int rank, int score) {
  if (board < 0 || board >= kRankBoards) return;
  int32_t& best = m_iHonorRank[board];
  if (best != 0 && (rank == 0 || rank >= best)) return;
  best = rank;
  m_iHonorRankScore[board] = score;
  file_.save();
}
