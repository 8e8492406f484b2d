// The prize for a place on the matches' rank boards.
#include "progression/ranks/FeatHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"

SeaPrizes RankPrizeInfo::prizes() const {
  return {{kFirstDrillPrize + 2, iProp21},  {kFirstDrillPrize + 1, iProp20}, {kGoldPrize, iScore},
          {kSkillPackPrize, iSkillPackage}, {kFreezePrize, iSkill4},         {kLockPrize, iSkill1}};
}

namespace {

// Gives the day's prize once a day, and the week's once a week.
void OnGetRankPrize(const RankPrizeRequest& request) {
  constexpr int kLastRank = 50;
  FeatHelper* feats = FeatHelper::share();
  bool hasRank = request.rank >= 1 && request.rank <= kLastRank;
  if (!hasRank || !feats->CheckLastRankPrizeTime(request.list)) return;
  feats->SetLastRankPrizeTime(request.list);
  RankPrizeAnswer answer{request.list, FeatHelper::GetRanPrizeInfo(request.list, request.rank)};
  Prizes::give(answer.prize.prizes());
  tell(answer);
}

}  // namespace

void FeatHelper::registerFeature() {
  Requests::lobby().answer<RankPrizeRequest>(OnGetRankPrize);
}
