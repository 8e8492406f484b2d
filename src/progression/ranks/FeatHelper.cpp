#include "progression/ranks/FeatHelper.h"

#include <array>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"

namespace {

// There is a prize each for places 1, 2, 3, 4 to 10, 11 to 20 and 21 to 50.
constexpr std::array<int, 6> kLastRanks = {1, 2, 3, 10, 20, 50};
using Prizes = std::array<RankPrizeInfo, kLastRanks.size()>;
constexpr Prizes g_RankPrizeInfo0 = {{{1, 0, 0, 1, 20, 0, 0},
                                      {1, 0, 100000, 0, 10, 0, 0},
                                      {1, 0, 0, 0, 10, 0, 0},
                                      {0, 1, 50000, 0, 0, 5, 0},
                                      {0, 1, 20000, 0, 0, 5, 0},
                                      {0, 1, 10000, 0, 0, 5, 0}}};
constexpr Prizes g_RankPrizeInfo1 = {{{1, 0, 100000, 1, 20, 0, 0},
                                      {1, 0, 100000, 0, 10, 0, 0},
                                      {1, 0, 0, 0, 10, 0, 0},
                                      {0, 1, 50000, 0, 0, 0, 5},
                                      {0, 1, 30000, 0, 0, 0, 5},
                                      {0, 1, 20000, 0, 0, 0, 5}}};

size_t bandOf(int rank) {
  for (size_t band = 0; band < kLastRanks.size(); ++band) {
    if (rank >= 1 && rank <= kLastRanks[band]) return band;
  }
  return 0;
}

}  // namespace

FeatHelper* FeatHelper::share() {
  static auto* helper = new FeatHelper;
  return helper;
}

FeatHelper::FeatHelper()
    : file_(saved::kFeatInfo, {{"m_iFeatCount", &m_iFeatCount},
                               {"m_bSendFinish", &m_bSendFinish},
                               {"m_lLastRankPrizeTime0", &m_lLastRankPrizeTime0},
                               {"m_lLastRankPrizeTime1", &m_lLastRankPrizeTime1}}) {
  upload_ = new RankUpload(
      RankBoard::kFeat, [this] { return m_iFeatCount; },
      [this] {
        m_bSendFinish = true;
        file_.save();
      });
  file_.load();
  if (!m_bSendFinish) upload_->start();
}

void FeatHelper::addFeat(int n) {
  if (n < 0) return;
  addTo(m_iFeatCount, n);
  m_bSendFinish = false;
  file_.save();
  upload_->start();
}

RankPrizeInfo FeatHelper::GetRanPrizeInfo(int kind, int rank) {
  if (kind == kDaily) return g_RankPrizeInfo0[bandOf(rank)];
  if (kind == kWeekly) return g_RankPrizeInfo1[bandOf(rank)];
  return g_RankPrizeInfo0[0];
}

bool FeatHelper::CheckLastRankPrizeTime(int kind) {
  uint32_t now = DateHelper::GetWebTime();
  if (now == 0) return false;
  if (kind == kDaily) return Days::isOver(m_lLastRankPrizeTime0, now);
  return kind == kWeekly && !DateHelper::CheckSameWeek(m_lLastRankPrizeTime1);
}

void FeatHelper::SetLastRankPrizeTime(int kind) {
  int32_t now = static_cast<int32_t>(DateHelper::GetWebTime());
  if (now == 0) return;
  if (kind == kDaily) m_lLastRankPrizeTime0 = now;
  if (kind == kWeekly) m_lLastRankPrizeTime1 = now;
  file_.save();
}
