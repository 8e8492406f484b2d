#include "room/boss/BossUIGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/LoadingBar.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "room/boss/BossGameInfo.h"
#include "room/boss/BossGameShop.h"
#include "room/boss/BossTexts.h"
#include "room/boss/GunShelf.h"
#include "room/boss/Notices.h"
#include "room/cannon/GunLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"
#include "store/shop/StoreDialog.h"
#include "ui/LayoutGroup.h"
#include "ui/PopDialog.h"
#include "ui/Widgets.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberScroll.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kMusic = 2102;
constexpr int kVisit = 5025;  // in the usage counters
constexpr int kLevelText = 2223;

PersonBossInfo presentBoss() {
  return BossHelper::share()->GetSingleBossInfo(BossHelper::share()->GetBossGameToll());
}

}  // namespace

BossUIGameLayer* BossUIGameLayer::create(GameScene* scene, GunLayer* guns) {
  return new BossUIGameLayer(scene, guns);
}

BossUIGameLayer::BossUIGameLayer(GameScene* scene, GunLayer* guns) : BaseViewLayer(scene), guns_(guns) {
  notice::PayAddScore.listen({this, &BossUIGameLayer::goldBought});
  notice::ChangeUserInfo.listen({this, &BossUIGameLayer::UpdateUserInfo});
  notice::UpdatePrestige.listen({this, &BossUIGameLayer::UpdatePrestige});
  notice::ChangeBossGun.listen({this, &BossUIGameLayer::onChangeBossGun});
  notice::AppearBossFish.listen({this, &BossUIGameLayer::bossAppeared});
  notice::ClickGetPrize.listen({this, &BossUIGameLayer::onClickGetPrize});
}

void BossUIGameLayer::enter() {
  if (isRunning()) return;
  BaseViewLayer::enter();
  setTouchEnabled(true);
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->playBackMusic(kMusic, true);
  PanStatisticsHelper::share()->comeRoom(kVisit);

  layout_ = LayoutGroup::create();
  shelf_ = new GunShelf(layout_);
  bindButtons();
  layout_->show(kLayout);
  add(layout_);
  column_.emplace(layout_->root()->get("Panel_96"));
  record_.emplace(layout_->root()->get("Panel_94"));
  // Shows a newcomer what an attack looks like.
  column_->deal({0, 1, 2, 3, 4, 5, 0, 1});
  record_->add({0, 3, 0});
  auto* score = layout_->root()->get<DigitText>("AtlasLabel_Score");
  NumberScroll* roll = NumberScroll::create(score, ownGold(), ownGold(), 0);
  roll->setType(GameScoreProxy::ownScore());
  roll->setRollTime(1);

  if (BossPropHelper::share()->IsInitPropCount()) {
    BossPropHelper::share()->InitPropCount();
    BossHelper::share()->initBossGameToll();
  }
  UpdateUserInfo();
  UpdatePrestige();
  UpdateShootBtn();
  showGuns();
}

void BossUIGameLayer::bindButtons() {
  layout_->on("Btn_BossUIGame_Exit", this, &BossUIGameLayer::exit);
  layout_->on("Btn_BossUIGame_State", this, &BossUIGameLayer::openHelp);
  layout_->on("Btn_BossUIGame_Prestige", this, &BossUIGameLayer::openPrestigeShop);
  layout_->on("Btn_Shop", this, &BossUIGameLayer::openStore);
  layout_->on("Btn_Head", this, &BossUIGameLayer::openProfile);
  layout_->on("Btn_Cannon_{}", this, &BossUIGameLayer::tapGun);
  layout_->on("Btn_Shoot", this, &BossUIGameLayer::shootOnce);
  layout_->on("Btn_AutoShoot", this, &BossUIGameLayer::shootOn);
  layout_->on("Btn_StopShoot", this, &BossUIGameLayer::stopShooting);
}

void BossUIGameLayer::entered() {
  BaseViewLayer::entered();
  layout_->reportGaps();
  notice::ShowGunShadow.post(Vec2{kDesignWidth / 2, kDesignHeight / 2});
  callBoss();
  // An arrow hops over the buttons that begin the fight.
  constexpr int kHops = 20;
  Sprite* sign = Sprite::create("SelfSign.png");
  sign->setPosition({offLeft(915), offBottom(220)});
  sign->run(sequence(
      {repeat(sequence({moveBy(0.2f, {0, -30}), moveBy(0.2f, {0, 30})}), kHops), engine::removeSelf()}));
  add(sign);
}

void BossUIGameLayer::leave() {
  BossAttack::payBlows();
  BossAttack::payPrize();
  BaseViewLayer::leave();
}

bool BossUIGameLayer::touchBegan(const Touch&) {
  shelf_->close();
  return true;
}

// --- What is shown ---

void BossUIGameLayer::UpdateUserInfo() {
  UserInfoHelper* user = UserInfoHelper::share();
  Widget* root = layout_->root();
  showPicture(root->get("Btn_Head"), UserHeadLayer::pictureOf(user->look()));
  showPicture(root->get("Img_Vip"), numbered("Img_Public_Vip{}.png", VipLevelHelper::share()->getVipLevel()));
  write(root->get("Label_NickName"), user->GetNickName());
  showScore();
}

void BossUIGameLayer::showScore() {
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold());
}

void BossUIGameLayer::UpdatePrestige() {
  write(layout_->root()->get("AtlasLabel_Prestige"), BossPropHelper::share()->GetPrestige());
  showDot(layout_->root()->get("Btn_BossUIGame_Prestige"), BossPropHelper::share()->IsShowShopRedPoint());
}

void BossUIGameLayer::showBoss() {
  PersonBossInfo boss = presentBoss();
  Widget* root = layout_->root();
  write(root->get("Label_BossName"), BossHelper::nameOf(BossHelper::share()->GetBossGameToll()));
  write(root->get("Label_BossLevel"), FileString::getStringByID(kLevelText, {boss.iLevel}));
  showLife(boss.iCurrenLife);
  showAttacks(boss.iAttackCount);
  write(root->get("AtlasLabel_TollPrestige"), boss.iPrize);
  UpdateTollPrize();
}

void BossUIGameLayer::showLife(int life) {
  life_ = life;
  layout_->root()->get<LoadingBar>("ProgressBar_30")->setPercent(life * 100 / presentBoss().iMaxLife);
  write(layout_->root()->get("Label_31"), grouped(life));
}

void BossUIGameLayer::showAttacks(int left) {
  write(layout_->root()->get("AtlasLabel_AttackCount"),
        std::to_string(left) + " / " + std::to_string(presentBoss().iMaxAttackCount));
}

void BossUIGameLayer::UpdateTollPrize() {
  int stake = BossGunHelper::share()->stake();
  write(layout_->root()->get("AtlasLabel_Stake"), stake);
  write(layout_->root()->get("AtlasLabel_TollPrize"),
        BossAttack::prizeFor(stake, presentBoss().iMaxAttackCount));
}

void BossUIGameLayer::UpdateShootBtn() {
  for (auto [name, shown] : {std::pair{"Btn_AutoShoot", !goesOn_}, {"Btn_StopShoot", goesOn_}}) {
    layout_->root()->get(name)->setVisible(shown);
    layout_->root()->get(name)->setTouchable(shown);
  }
}

void BossUIGameLayer::showGuns() {
  BossGunHelper* bets = BossGunHelper::share();
  for (int slot = 0; slot < BossGunHelper::kSlots; ++slot)
    guns_->addGun_BossGame(slot, g_GlobalUnits.chair, bets->GetGunID(bets->GetGunBetScore(slot)));
}

// --- What the buttons do ---

void BossUIGameLayer::exit() {
  shelf_->close();
  stopShooting();  // or the attacks never end
  if (attack_) return PopDialog::say(BossText::WaitForAttack);
  notice::ExitBossGame.post();
}

void BossUIGameLayer::openHelp() {
  shelf_->close();
  scene()->add(BossGameInfo::create());
}

void BossUIGameLayer::openPrestigeShop() {
  shelf_->close();
  scene()->add(BossGameShop::create());
}

void BossUIGameLayer::openStore() {
  shelf_->close();
  StoreDialog::open();
}

void BossUIGameLayer::openProfile() {
  shelf_->close();
  UserInfoLayer* profile = UserInfoLayer::create();
  profile->SetUserScore(ownGold());
  scene()->add(profile);
}

void BossUIGameLayer::tapGun(int slot) {
  if (attack_) return PopDialog::say(BossText::WaitForAttack);
  if (isRefilling_) return PopDialog::say(BossText::Recovers);
  shelf_->tap(slot);
}

void BossUIGameLayer::onChangeBossGun(int slot) {
  guns_->ChangeCannonAni_BossGame(slot);
  showGuns();
  UpdateTollPrize();
}
