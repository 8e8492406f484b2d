// The reward of a VIP level, claimed on the VIP page.
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"

namespace {

void claim(const int32_t& level) {
  const VipRewardInfo* reward = VipLevelHelper::share()->receiveReward(level, true);
  if (!reward) return;
  auto* server = FishSpace::FishesManageServer::share(true);
  server->UpdateServerScore(reward->iScore, true);
  SkillPropHelper::share()->AddSkillPackge(reward->iSkillPackage);
  SkillPropHelper::share()->AddSkill(SkillKind::kCannonBan, reward->iSkill6);
  RaffleHelper::share()->addLottery(reward->iLottery);
  server->sendLobbyData(LobbyAnswer::VipReward, &reward->iScore, sizeof reward->iScore);
}

}  // namespace

void VipLevelHelper::registerFeature() {
  Requests::lobby().answer<int32_t>(LobbyRequest::VipReward, claim);
}
