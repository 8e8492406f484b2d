#include "progression/titles/HonorHelper.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Scheduler.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace {

constexpr int kDaysHeld = 31;  // the day of the grant included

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
  m_iHonorTime[title] = DateHelper::now();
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

void HonorHelper::CheckZhuanPan() {
  if (m_iStatus[kZhuanPan] == kNotHeld) grant(kZhuanPan);
}

void HonorHelper::UpdateHonor(float) {
  if (DateHelper::GetWebTime() == 0) return;
  for (int title = 0; title < kTitles; ++title) {
    if (m_iStatus[title] == kNotHeld) continue;
    if (Days::since(m_iHonorTime[title], DateHelper::now(), file_) < kDaysHeld) continue;
    m_iStatus[title] = kNotHeld;
    m_iHonorTime[title] = DateHelper::now();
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
