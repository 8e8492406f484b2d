#include "store/purchase/Purchases.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/SignInPrize.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreHelper.h"
#include "server/player/VipLevels.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "store/IDFAHelper.h"
#include "store/StoreHelper.h"
#include "store/purchase/PurchaseMarks.h"

using FishSpace::FishesManageServer;

namespace {

constexpr int kFirstStoreCannon = 15;  // the kind of the first cannon on sale

// Gives the pack that everybody can have once.
void giveFirstPack() {
  Prizes::give({{kSkillPackPrize, 10}, {kFirstYachtPrize, 1}, {kFirstDrillPrize + 2, 1}});
  PurchaseMarks::share()->setFirstOne(true);
}

// Signs the latest day that was missed, which pays as if it had been signed then.
void signLate() {
  DailyLandHelper* days = DailyLandHelper::share();
  if (!days->CheckForgetSign()) return;
  int day = days->FinishForgetSign();
  days->UpdateContinuSignTask();
  days->UpdateTotalSignTask();
  auto [type, count] = days->GetNewSignPrizeInfo(day - 1);
  Prizes::give({signInPrize(type, count)});
  MedalLevelHelper::share()->checkMedal(Medal::kSignedLate, 1);
  tell(LateSignInAnswer{});
}

// A bag of the store. Its gold comes with the order.
void giveBag(StoreHelper::Bags bags, int bag) {
  SeaPrizes things = StoreHelper::share()->getBagInfo(bags, bag).prizes;
  std::erase_if(things, [](const SeaPrizeInfo& prize) { return isGold(prize.type); });
  Prizes::give(things);
  StoreHelper::share()->BuyBagById(bags, bag);
}

// Gives what the goods bring besides gold.
void giveGoods(int payId) {
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  if (payId == PayId::FirstPack) giveFirstPack();
  if (payId == PayId::NewPlayerDay) week->RetroActiveFinish(week->GetDayDex());
  if (payId == PayId::NewPlayerBalls) week->FreshenFinish(week->GetDayDex());
  if (payId == PayId::LateSignIn || payId == PayId::LateSignInLarge) signLate();
  if (payId == PayId::DoubleDice) GoldenFisheryHelper::share()->setCanUseDouble();
  if (payId == PayId::PreciseDice) GoldenFisheryHelper::share()->setCanUsePrecise();
  if (payId >= PayId::FirstVipBag && payId <= PayId::LastPropBag) {
    bool isVip = payId < PayId::FirstMedalBag, isMedal = !isVip && payId < PayId::FirstPropBag;
    int first = isVip ? PayId::FirstVipBag : isMedal ? PayId::FirstMedalBag : PayId::FirstPropBag;
    giveBag(isVip ? StoreHelper::kVip : isMedal ? StoreHelper::kMedal : StoreHelper::kProp, payId - first);
  }
  if (payId >= PayId::FirstCannon && payId <= PayId::LastCannon)
    CannonWardrobe::share()->GetNewGun(kFirstStoreCannon + payId - PayId::FirstCannon);
}

// Counts the purchase for tasks and medals that ask for gold or skills.
void countForTasks(int payId, int money) {
  if (!PayId::isGoldOrSkills(payId)) return;
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  week->CheckNewPayerTask(NewPlayerTask::kPaymentToo, 1);
  week->CheckNewPayerTask(NewPlayerTask::kPayment, 1);
  week->SetPayMoney(money);
  if (payId == PayId::Gold) MedalLevelHelper::share()->checkMedal(Medal::kGoldBought, money);
  if (payId == PayId::SkillPacks) MedalLevelHelper::share()->checkMedal(Medal::kSkillsBought, money);
  if (payId == PayId::FirstPack) week->CheckNewPayerTask(NewPlayerTask::kPaymentToo, 1);
}

// VIP players get some per cent more of what they buy: gold, or skill packages.
int payBack(int money, int perUnit) {
  return static_cast<int>(int64_t{money} * VipLevelHelper::share()->GetVipPayBack() * perUnit / 100);
}

bool isOwn(uint16_t chair) {
  uint16_t own = g_GlobalUnits.chair;
  return chair == kOwnChair || own == CGlobalUnits::kNoChair || chair == own;
}

void OnPaySuccess(const PaySuccessInfo& paid, const Request& request) {
  constexpr int kSkillsForMoney = 2;
  auto* server = FishesManageServer::share(true);
  if (!isOwn(request.chair)) return server->tableMatePaid(request.chair, paid);

  giveGoods(paid.payId);
  int gold = paid.amount;
  if (paid.payId == PayId::SkillPacks) {
    SkillPropHelper::share()->AddSkillPackge(paid.amount + payBack(paid.payMoney, kSkillsForMoney));
    gold = 0;
  } else {
    gold += payBack(paid.payMoney, VipLevels::kGoldForMoney);
  }
  countForTasks(paid.payId, paid.payMoney);
  server->UpdateServerScore(gold, true, 0, paid.pearls);
  server->lowerCannonToGold();
  if (paid.payMoney != 0) {
    UserClassHelper::share()->payMoney(paid.payMoney);
    FishControlHelper::share()->payFinish(paid.payMoney, server->getRealScore());
    IDFAHelper::share()->statisticUserInfo();
  }
  notice::Purchased.post(Purchase{paid.payId, paid.payMoney, gold});
  notice::PayAddScore.post(gold);
}

}  // namespace

void Purchases::registerFeature() {
  Requests::lobby().answer<PaySuccessInfo>(OnPaySuccess);
  Requests::room().answer<PaySuccessInfo>(GameRequest::PaySuccess, OnPaySuccess);
  ScriptWords::give("gems", [](const ScriptValues& values) { GemHelper::share()->add(values.number(0)); });
}
