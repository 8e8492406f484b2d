// The reward of a VIP level, claimed on the VIP page.
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"

namespace {

constexpr int kCannonBan = 6;  // the skill

void claim(const int32_t& level) {
  const VipRewardInfo* reward = VipLevelHelper::share()->receiveReward(level, true);
  if (!reward) return;
  auto* server = FishSpace::FishesManageServer::share(true);
  server->UpdateServerScore(reward->iScore, true);
  SkillPropHelper::share()->AddSkillPackge(reward->iSkillPackage);
  for (int i = 0; i < reward->iSkill6; ++i) SkillPropHelper::share()->AddSkill(kCannonBan);
  RaffleHelper::share()->addLottery(reward->iLottery);
  server->sendLobbyData(LobbyAnswer::VipReward, &reward->iScore, sizeof reward->iScore);
}

}  // namespace

void VipLevelHelper::registerRequests() {
  Requests::lobby().answer<int32_t>(LobbyRequest::VipReward, claim);
}
