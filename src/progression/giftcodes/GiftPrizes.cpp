// The game server's side of gift codes: gives what a code brings.
#include <algorithm>

#include "core/Notices.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/purchase/Purchases.h"

namespace {

void countAsPaid(const GiftPrizeInfo& gift) {
  Purchases::countMoney(gift.iMoney);
  UserClassHelper::share()->payMoney(gift.iMoney);
  FishControlHelper::share()->payFinish(gift.iMoney,
                                        FishSpace::FishesManageServer::share(true)->getRealScore());
  if (gift.iScore > 0) MedalLevelHelper::share()->checkMedal(Medal::kGoldBought, gift.iMoney);
  if (gift.iSkillBag > 0) MedalLevelHelper::share()->checkMedal(Medal::kSkillsBought, gift.iMoney);
  notice::PayAddScore.post(gift.iScore);
}

void give(const GiftPrizeInfo& gift) {
  auto* server = FishSpace::FishesManageServer::share(true);
  server->UpdateServerScore(std::max(gift.iScore, 0), true);  // no gift takes anything
  if (gift.iMoney > 0) countAsPaid(gift);
  if (gift.iMedalScore > 0) MedalLevelHelper::share()->AddMedalScore(gift.iMedalScore);

  SkillPropHelper* bag = SkillPropHelper::share();
  if (gift.iSkillBag > 0) bag->AddSkillPackge(gift.iSkillBag);
  auto addProps = [bag](PropType first, const int32_t* counts, int kinds) {
    for (int i = 0; i < kinds; ++i) {
      if (counts[i] > 0) bag->AddProp(first + i, counts[i]);
    }
  };
  addProps(prop::kSeaLottery, &gift.iSeaLottery, 1);
  addProps(prop::kRaffleTicket, &gift.iLottery, 1);
  addProps(prop::kHourGlass, &gift.iTimeHourGlass, 1);
  addProps(prop::kFirstDrill, gift.iDrill, 4);
  addProps(prop::kFirstBoxBomb, gift.iBoxBomb, 4);
  addProps(prop::kFirstSubmarine, gift.iSubmarine, 3);
  notice::UpdateBoxBombCount.post();

  for (int i = 0; i < 3; ++i) {
    if (gift.iYachtProp[i] > 0) YachtHelper::share()->AddYachtProp(i, gift.iYachtProp[i]);
  }
  if (gift.iYacht[0] > 0) YachtHelper::share()->AddYachtNum(0, gift.iYacht[0]);
  if (gift.iDiamond > 0) {
    GemHelper::share()->add(gift.iDiamond);
    notice::UpdateHint.post();
  }
  constexpr int kFirstCannon = 15;
  for (int i = 0; i < 4; ++i) {
    if (gift.iGunStore[i] > 0) CannonWardrobe::share()->GetNewGun(kFirstCannon + i);
  }
  server->sendLobbyData(kGiftAnswer, &gift, sizeof gift);
}

}  // namespace

void GiftHelper::registerFeature() {
  Requests::lobby().answer<GiftPrizeInfo>(kGiftRequest, give);
}
