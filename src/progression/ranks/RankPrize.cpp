// The prize for a place on the matches' rank boards.
#include "progression/bag/SkillPropHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"

namespace {

struct RankPrizeAnswer {
  int32_t list = 0;
  RankPrizeInfo prize;
};
static_assert(sizeof(RankPrizeAnswer) == 32);

// Once a day, or once a week.
void OnGetRankPrize(const RankPrizeRequest& request) {
  constexpr int kLastRank = 50;
  bool hasRank = request.rank >= 1 && request.rank <= kLastRank;
  if (!hasRank || !FeatHelper::share()->CheckLastRankPrizeTime(request.list)) return;
  FeatHelper::share()->SetLastRankPrizeTime(request.list);
  RankPrizeAnswer answer{request.list, FeatHelper::GetRanPrizeInfo(request.list, request.rank)};
  const RankPrizeInfo& prize = answer.prize;
  SkillPropHelper* bag = SkillPropHelper::share();
  auto* server = FishSpace::FishesManageServer::share(true);
  if (prize.iProp21 > 0) bag->AddProp(21, prize.iProp21);
  if (prize.iProp20 > 0) bag->AddProp(20, prize.iProp20);
  if (prize.iScore > 0) server->UpdateServerScore(prize.iScore, true);
  if (prize.iSkillPackage > 0) bag->AddSkillPackge(prize.iSkillPackage);
  bag->AddSkill(SkillKind::kFreeze, prize.iSkill4);
  bag->AddSkill(SkillKind::kLock, prize.iSkill1);
  server->sendLobbyData(LobbyAnswer::RankPrize, &answer, sizeof answer);
}

}  // namespace

void FeatHelper::registerFeature() {
  Requests::lobby().answer<RankPrizeRequest>(LobbyRequest::RankPrize, OnGetRankPrize);
}
