#include "app/PlayerFeatures.h"

#include "GameView/SmallGame/dice/DiceCup.h"
#include "GameView/SmallGame/list/Games.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "activities/AllEvents.h"
#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/overlord/FishOverlordInfo.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "activities/welfare/ActivityWelFareHelper.h"
#include "app/unused/SpareScreens.h"
#include "cardgame/CardGameWords.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/freegold/VersionGift.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/oxtaps/ReturnPointHelper.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/EveryTaskHelper.h"
#include "progression/tasks/EveryTaskLayer.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/unused/TimeTaskHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/help/FishHelpLayer.h"
#include "rewards/leaving/ExitGameLayer.h"
#include "rewards/news/NewInformationLayer.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/redbag/RedBag.h"
#include "rewards/scratchcard/ScratchDialog.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "rewards/service/CustomLayer.h"
#include "rewards/settings/FishSetLayer.h"
#include "room/RoomWords.h"
#include "server/ServerConfig.h"
#include "server/sea/SeaWords.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/drill/DrillHelper.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/IDFAHelper.h"
#include "store/PayHelper.h"
#include "store/StoreWords.h"
#include "store/purchase/Purchases.h"
#include "store/shop/FreeBag.h"

namespace {

// Each feature's requests and script words, a line each.
constexpr void (*kFeatures[])() = {
    AdvertisingHelper::registerFeature,
    BossHelper::registerFeature,
    BossPropHelper::registerFeature,
    CannonWardrobe::registerFeature,
    CustomLayer::registerFeature,
    DailyLandHelper::registerFeature,
    DiceCup::registerFeature,
    DrillHelper::registerFeature,
    EveryDayTaskHelper::registerFeature,
    EveryTaskLayer::registerWords,
    ExchangeHelper::registerFeature,
    ExitGameLayer::registerWords,
    FeatHelper::registerFeature,
    FirstAidHelper::registerFeature,
    FishHelpLayer::registerWords,
    FishOverlordInfo::registerWords,
    FishSetLayer::registerWords,
    FreeBag::registerFeature,
    FreeGoldDialog::registerWords,
    GameHOxHelper::registerFeature,
    GetSeaPrizeLayer::registerWords,
    GiftHelper::registerFeature,
    GoldenFisheryHelper::registerFeature,
    GoldFingerHelper::registerFeature,
    MedalLevelHelper::registerFeature,
    MorrowPurseHelper::registerFeature,
    NewInformationLayer::registerWords,
    NewPlayerActiveHelper::registerFeature,
    NewPlayTaskHelper::registerFeature,
    PayHelper::registerWords,
    Purchases::registerFeature,
    RaffleHelper::registerFeature,
    RedBag::registerFeature,
    registerCardGameWords,
    registerEvents,
    registerMiniGameWords,
    registerRoomWords,
    registerSpareScreens,
    ScratchDialog::registerWords,
    SeaWords::registerWords,
    ShareHelper::registerFeature,
    SkillPropHelper::registerFeature,
    StoreWords::registerAll,
    TimeBagHelper::registerFeature,
    TimeTaskHelper::registerFeature,
    UserInfoLayer::registerWords,
    VersionGift::registerFeature,
    VipLevelHelper::registerFeature,
    WishDragonHelper::registerFeature,
    YachtHelper::registerFeature,
};

}  // namespace

PlayerFeatures::PlayerFeatures() {
  for (void (*registerFeature)() : kFeatures) registerFeature();
}

void PlayerFeatures::start() {
  static PlayerFeatures features;
  Features::set(&features);
}

void PlayerFeatures::roomOpened() {
  EveryTaskHelper::LoadLowReceive();
  RaffleHelper::share()->init(ServerConfig::share());
}

void PlayerFeatures::seated() {
  VipLevelHelper::share()->giveInitScore();
}

void PlayerFeatures::shotFired(int cost) {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  if (!purse->IsGetMorrowPurseScore()) purse->AddTodayTotalScore(cost);
  ActivityExpendBackHelper::share()->CheckExpendBack(cost);
  ActivityBlessBagHelper::share()->CheckBlessBag(cost);
  ActivityStarsTimeHelper::share()->CheckStarsTime(cost);
  WishDragonHelper::share()->CheckAddShotCount(1);
  ExchangeHelper::share()->shotFired();
}

void PlayerFeatures::fishMissed(const FishSpace::FishBase& fish, int cannon) {
  VipLevelHelper::share()->feedBossPot(fish, cannon);
}

Features::Extra PlayerFeatures::fishCaught(const FishSpace::FishBase& fish, int cannon) {
  Extra extra;
  extra.gold = VipLevelHelper::share()->takeBossPot(fish);
  ThroughTaskHelper::share()->fishCaught(fish);
  RaffleHelper::share()->fishCaught(fish);
  extra.prizes = SkillPropHelper::share()->fishCaught(fish);
  ExchangeHelper::share()->fishCaught(fish);
  ActivityFishOverlordHelper::share()->fishCaught(fish);
  ActivityBangerHelper::share()->fishCaught(fish);
  ActivityWorldCupHelper::share()->fishCaught(fish);
  YachtHelper::share()->fishCaught(fish, cannon);
  NewPlayTaskHelper::share()->fishCaught(fish);
  MedalLevelHelper::share()->fishCaught(fish);
  NewPlayerActiveHelper::share()->fishCaught(fish);
  HonorHelper::share()->fishCaught(fish);
  return extra;
}

void PlayerFeatures::catchPaid(int gold, int caught, int inNet) {
  MedalLevelHelper::share()->checkMedal(Medal::kFishScore, gold);
  HonorHelper::share()->CheckRichMan(gold);
  HonorHelper::share()->CheckFireSurprise(gold);
  HonorHelper::share()->CheckCatchFish(inNet);
  NewPlayTaskHelper::share()->count(ChainTask::kGold, gold);
  NewPlayTaskHelper::share()->count(ChainTask::kFish, caught);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kCatch, caught);
}

void PlayerFeatures::netClosed() {
  GoldFingerHelper::share()->netClosed();
  ScratchHelper::share()->netClosed();
}

void PlayerFeatures::skillUsed(SkillKind skill) {
  SkillPropHelper::share()->UseSkill(skill);
  MedalLevelHelper::share()->checkMedal(skill == SkillKind::kCannonBan ? Medal::kCannonBan : Medal::kSkill,
                                        1);
  NewPlayerActiveHelper::share()->skillUsed(skill);
  NewPlayTaskHelper::share()->count(ChainTask::kSkill, 1);
}

void PlayerFeatures::cardsTapped(int taps, int seconds) {
  ReturnPointHelper::share()->ChangeClickNum(taps);
  ReturnPointHelper::share()->ChangeClickTime(seconds);
}

void PlayerFeatures::matchEntered(int room) {
  MedalLevelHelper::share()->checkMedal(Medal::kMatchRank, (room - 1) * 10);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kMatch, 1);
  ActivityWelFareHelper::share()->AddMatchCount();
  HonorHelper::share()->CheckMatchRank(1);
  NewPlayTaskHelper::share()->count(ChainTask::kMatch, 1);
}

void PlayerFeatures::matchEnded(int room, int place, int feat) {
  constexpr int kMedalsARoom = 10;  // kMatchRank counts 10 for each room above the first, plus the place
  FeatHelper::share()->addFeat(feat);
  MedalLevelHelper::share()->checkMedal(Medal::kMatchRank, place + kMedalsARoom * (room - 1));
}

void PlayerFeatures::moneyPaid(int total) {
  if (total == VipLevelHelper::share()->getPayMoney()) return;
  VipLevelHelper::share()->setPayMoney(total);
  IDFAHelper::share()->statisticAveragePay();
}

void PlayerFeatures::secondPassed() {
  TimeTaskHelper::share()->updateTime(1);
}

void PlayerFeatures::minutePassed() {
  EveryTaskHelper::WriteLockScene();
  EveryTaskHelper::WriteLowReceive();
  YachtHelper::share()->countTrips();  // a yacht may have come home
}

void PlayerFeatures::signedIn() {
  MedalLevelHelper::share()->checkMedal(Medal::kSignIn, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kSignIn, 1);
  ActivityWelFareHelper::share()->AddDailyCount();
  if (NewPlayTaskHelper::share()->getIsStartNewPlayTask()) NewPlayTaskHelper::share()->updateTaskInfo(0, 1);
}

void PlayerFeatures::medalPrizeTaken(int medal) {
  if (medal > 0) NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kMedalLevel, 1);
  ActivityWelFareHelper::share()->countMedals();
}

bool PlayerFeatures::mayStay(int room, int64_t gold) {
  return ThroughTaskHelper::share()->mayStay(room, gold);
}

int PlayerFeatures::skillsLeft(SkillKind skill) {
  return SkillPropHelper::share()->GetSkillCount(skill);
}

int PlayerFeatures::skillLasts(SkillKind skill) {
  return VipLevelHelper::share()->GetVipSkillTimeMultiple(skill);
}

float PlayerFeatures::tapping() {
  return ReturnPointHelper::share()->GetOneClickNum();
}

float PlayerFeatures::luckWithGems(int gems) {
  return ExchangeHelper::share()->getRate(gems);
}

int64_t PlayerFeatures::paidADay() {
  return PayHelper::share()->checkAndAddActive(1);
}

bool PlayerFeatures::mayGiftFishCome() {
  return AdvertisingHelper::share()->mayGiftFishCome();
}

bool PlayerFeatures::mayFirecrackerFishCome() {
  return ActivityBangerHelper::share()->mayFishCome();
}

bool PlayerFeatures::mayFootballFishCome() {
  return ActivityWorldCupHelper::share()->isOpen();
}

int PlayerFeatures::fishStillNeeded(int room) {
  return ThroughTaskHelper::share()->fishStillNeeded(room);
}
