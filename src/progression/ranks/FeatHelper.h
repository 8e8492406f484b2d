#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "progression/ranks/RankUpload.h"
#include "rewards/prizes/SeaPrizeInfo.h"

// What a place on the rank board of the matches gives.
struct RankPrizeInfo {
  int32_t iProp21;
  int32_t iProp20;
  int32_t iScore;
  int32_t iFourth;  // shown, but nothing is given for it
  int32_t iSkillPackage;
  int32_t iSkill4;
  int32_t iSkill1;

  SeaPrizes prizes() const;
};
static_assert(sizeof(RankPrizeInfo) == 28);

struct RankPrizeRequest {
  static constexpr uint16_t kRequest = 71;
  int32_t list = 0;  // 0 = the day's, 1 = the week's
  int32_t rank = 0;  // from 1
};
static_assert(sizeof(RankPrizeRequest) == 8);

struct RankPrizeAnswer {
  static constexpr uint16_t kAnswer = 71;
  int32_t list = 0;
  RankPrizeInfo prize;
};
static_assert(sizeof(RankPrizeAnswer) == 32);

// The player's feat points, earned in matches, and the prizes for the places on their rank boards.
class FeatHelper {
 public:
  static constexpr int kDaily = 0;
  static constexpr int kWeekly = 1;

  static FeatHelper* share();
  static void registerFeature();

  int getFeat() const { return m_iFeatCount; }
  void addFeat(int n);

  // The prize of a rank from 1 to 50.
  static RankPrizeInfo GetRanPrizeInfo(int kind, int rank);
  // Whether the prize of this day or week is still to be taken.
  bool CheckLastRankPrizeTime(int kind);
  void SetLastRankPrizeTime(int kind);

 private:
  FeatHelper();

  int32_t m_iFeatCount = 0;
  bool m_bSendFinish = true;  // the rank service knows the points
  int32_t m_lLastRankPrizeTime0 = 0;
  int32_t m_lLastRankPrizeTime1 = 0;
  engine::Ref<RankUpload> upload_;
  StateFile file_;
};
