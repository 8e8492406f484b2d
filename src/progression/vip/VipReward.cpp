// The reward of a VIP level, claimed on the VIP page.
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"

SeaPrizes VipRewardInfo::prizes() const {
  return {{kGoldPrize, iScore},
          {kSkillPackPrize, iSkillPackage},
          {kCannonBanPrize, iSkill6},
          {kRaffleTicketPrize, iLottery}};
}

void VipLevelHelper::registerFeature() {
  Requests::lobby().answer<VipRewardRequest>([](const VipRewardRequest& request) {
    const VipRewardInfo* reward = share()->receiveReward(request.level, true);
    if (!reward) return;
    Prizes::give(reward->prizes());
    tell(VipRewardAnswer{reward->iScore});
  });
}
