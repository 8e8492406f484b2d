// The game server's side of gift codes: gives what a code brings.
#include "core/Notices.h"
#include "progression/bag/GemHelper.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreHelper.h"

namespace {

void countAsPaid(const GiftPrizeInfo& gift) {
  VipLevelHelper::countMoney(gift.iMoney);
  UserClassHelper::share()->payMoney(gift.iMoney);
  FishControlHelper::share()->payFinish(gift.iMoney, ownGold());
  if (gift.iScore > 0) MedalLevelHelper::share()->checkMedal(Medal::kGoldBought, gift.iMoney);
  if (gift.iSkillBag > 0) MedalLevelHelper::share()->checkMedal(Medal::kSkillsBought, gift.iMoney);
  notice::PayAddScore.post(gift.iScore);
}

void give(const GiftPrizeInfo& gift) {
  Prizes::give(gift.prizes());
  if (gift.iMoney > 0) countAsPaid(gift);
  if (gift.iMedalScore > 0) MedalLevelHelper::share()->AddMedalScore(gift.iMedalScore);
  if (gift.iDiamond > 0) GemHelper::share()->add(gift.iDiamond);
  tell(gift);
}

}  // namespace

SeaPrizes GiftPrizeInfo::prizes() const {
  constexpr int kFirstCannon = 15;
  SeaPrizes prizes = {{kGoldPrize, iScore},
                      {kSkillPackPrize, iSkillBag},
                      {kSeaLotteryPrize, iSeaLottery},
                      {kRaffleTicketPrize, iLottery},
                      {kHourGlassPrize, iTimeHourGlass}};
  auto add = [&prizes](int32_t first, const auto& counts) {
    for (int32_t count : counts) prizes.push_back({first++, count});
  };
  add(kFirstDrillPrize, iDrill);
  add(kFirstBoxBombPrize, iBoxBomb);
  add(kFirstSubmarinePrize, iSubmarine);
  add(kFirstYachtPartPrize, iYachtProp);
  add(kFirstYachtPrize, iYacht);
  add(cannonPrize(kFirstCannon), iGunStore);
  return prizes;
}

void GiftHelper::registerFeature() {
  Requests::lobby().answer<GiftPrizeInfo>(give);
}
