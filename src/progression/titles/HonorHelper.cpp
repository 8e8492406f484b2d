#include "progression/titles/HonorHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Scheduler.h"
#include "server/PanStatisticsHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

// What earns a title.
constexpr int32_t kFourSeaFish = 100;
constexpr int32_t kRichManGold = 100000000;
constexpr int32_t kSurprisingWin = 10000000;  // of one net
constexpr int32_t kCaughtFish = 10000;
constexpr int32_t kMatches = 100;

constexpr int kDaysShown = 30;
constexpr int kDaysHeld = 31;  // the day of the grant included

int64_t daysSince(int64_t time) {
  return DateHelper::DayNumber(DateHelper::GetSystemSecond()) - DateHelper::DayNumber(time);
}

}  // namespace

HonorHelper* HonorHelper::share() {
  static HonorHelper* helper = nullptr;
  if (!helper) {
    helper = new HonorHelper;
    helper->retain();
  }
  return helper;
}

HonorHelper::HonorHelper()
    : file_(saved::kHonorLevel, {{"m_iFourSea", &m_iFourSea},
                                 {"m_iRichMan", &m_iRichMan},
                                 {"m_iCatchFish", &m_iCatchFish},
                                 {"m_iMatchRank", &m_iMatchRank},
                                 {"m_iStatus", m_iStatus},
                                 {"m_iHonorTime", m_iHonorTime},
                                 {"m_iHonorRank", m_iHonorRank},
                                 {"m_iHonorRankScore", m_iHonorRankScore}}) {
  file_.load();
  UpdateHonor(0);
  engine::Scheduler::every({this, &HonorHelper::UpdateHonor}, 1);
}

void HonorHelper::grant(int title) {
  m_iStatus[title] = kNew;
  m_iHonorTime[title] = DateHelper::GetSystemSecond();
  file_.save();
}

void HonorHelper::count(int title, int32_t& counter, int n, int32_t need) {
  if (counter >= need) return;
  counter = static_cast<int32_t>(std::min<int64_t>(int64_t{counter} + n, need));
  if (counter == need) grant(title);
  file_.save();
}

void HonorHelper::fishCaught(const FishSpace::FishBase& fish) {
  using FishSpace::FishTask;
  if (fish.kind == FishTask::kBoss || fish.kind == FishTask::kBigBoss) CheckFourSea(1);
}

void HonorHelper::CheckFourSea(int n) {
  count(kFourSea, m_iFourSea, n, kFourSeaFish);
}

void HonorHelper::CheckRichMan(int win) {
  count(kRichMan, m_iRichMan, win, kRichManGold);
}

void HonorHelper::CheckCatchFish(int n) {
  count(kCatchFish, m_iCatchFish, n, kCaughtFish);
}

void HonorHelper::CheckMatchRank(int n) {
  count(kMatchRank, m_iMatchRank, n, kMatches);
}

void HonorHelper::CheckFireSurprise(int win) {
  if (win >= kSurprisingWin && m_iStatus[kFireSurprise] == kNotHeld) grant(kFireSurprise);
}

void HonorHelper::CheckFishRank(int rank) {
  if (rank == 1 && m_iStatus[kFishRank] == kNotHeld) grant(kFishRank);
}

void HonorHelper::CheckZhuanPan() {
  if (m_iStatus[kZhuanPan] == kNotHeld) grant(kZhuanPan);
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

void HonorHelper::SetHonorRank(int board, int rank, int score) {
  if (board < 0 || board >= kRankBoards) return;
  int32_t& best = m_iHonorRank[board];
  if (best != 0 && (rank == 0 || rank >= best)) return;
  best = rank;
  m_iHonorRankScore[board] = score;
  file_.save();
}

int HonorHelper::GetHonorRank(int board) const {
  return m_iHonorRank[board == 1 ? 1 : 0];
}

int HonorHelper::GetHonorRankScore(int board) const {
  return m_iHonorRankScore[board == 1 ? 1 : 0];
}

void HonorHelper::UpdateHonor(float) {
  if (DateHelper::GetWebTime() == 0) return;
  for (int title = 0; title < kTitles; ++title) {
    if (m_iStatus[title] == kNotHeld) continue;
    if (Days::since(m_iHonorTime[title], DateHelper::GetSystemSecond(), file_) < kDaysHeld) continue;
    m_iStatus[title] = kNotHeld;
    m_iHonorTime[title] = DateHelper::GetSystemSecond();
    switch (title) {
      case kFourSea:
        m_iFourSea = 0;
        break;
      case kRichMan:
        m_iRichMan = 0;
        break;
      case kCatchFish:
        m_iCatchFish = 0;
        break;
      case kMatchRank:
        m_iMatchRank = 0;
        break;
      default:
        break;
    }
    file_.save();
  }
}
