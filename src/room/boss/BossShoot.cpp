// The fight: the signs of an attack fall, and each match among them fires, until there is none left. What an
// attack does is decided in BossAttack when it begins; here it is only played.

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "room/boss/BossTexts.h"
#include "room/boss/BossUIGameLayer.h"
#include "room/boss/GunShelf.h"
#include "room/boss/Notices.h"
#include "room/cannon/GunLayer.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "ui/LayoutGroup.h"
#include "ui/PopDialog.h"
#include "ui/Widgets.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr Vec2 kBossPlace = {kDesignWidth / 2, kDesignHeight / 2};
constexpr Vec2 kWinPlace = {kDesignWidth / 2, 160};

// Seconds from the moment when a match is found.
constexpr float kToShot = 0.4f;
constexpr float kToClosingUp = 1.2f;
// Seconds from the moment when no match is left: the last coin has still to arrive.
constexpr float kToEnd = 0.15f;
constexpr float kToNextAttack = 0.3f;

constexpr int kHitSound = 20;
constexpr int kBigWinSound = 71;

constexpr float kRefillTick = 0.02f;
constexpr int kRefillTicks = 100;  // about as many as it takes to refill the boss's life

constexpr int kHeapPrize = kGoldPrize + 1;

bool isArmed(int slot) {
  return BossGunHelper::share()->GetGunBetScore(slot) > 0;
}

}  // namespace

// --- Between the attacks ---

void BossUIGameLayer::callBoss() {
  bool isAlive = BossHelper::share()->AutoBossGameToll();
  showBoss();
  isAlive ? notice::UpdateBossStatus.post() : PopDialog::say(BossText::AllBeaten);
}

void BossUIGameLayer::shootOnce() {
  shelf_->close();
  if (goesOn_) return PopDialog::say(BossText::FiresAlready);
  if (IsSkillShoot()) ClickStartSkillShoot();
}

void BossUIGameLayer::shootOn() {
  shelf_->close();
  if (!IsSkillShoot()) return;
  goesOn_ = true;
  UpdateShootBtn();
  ClickStartSkillShoot();
}

// The attack that is under way is still played to its end.
void BossUIGameLayer::stopShooting() {
  goesOn_ = false;
  UpdateShootBtn();
}

bool BossUIGameLayer::IsSkillShoot() {
  int refusal = 0;
  if (!isBossThere_) refusal = BossText::NobodyThere;
  if (isRefilling_) refusal = BossText::Recovers;
  if (refusal == 0 && !BossGunHelper::share()->IsGunBet(-1, 0)) refusal = BossText::TooLittleGold;
  if (refusal != 0) PopDialog::say(refusal);
  return refusal == 0;
}

// --- An attack ---

void BossUIGameLayer::ClickStartSkillShoot() {
  if (attack_) return;
  attack_ = BossAttack::begin();
  if (!attack_) return;
  fired_ = landed_ = 0;
  showScore();
  showAttacks(attack_->attacksLeft);
  column_->deal(attack_->signs);
  Scheduler::once({this, &BossUIGameLayer::DeleteSkillShootAni}, SkillColumn::kFall);
}

void BossUIGameLayer::startNext(float) {
  if (!goesOn_) return;
  // As in the sea, no gold is spent on shots that nobody sees.
  if (LayoutLayer::isAnyInTheWay())
    return Scheduler::once({this, &BossUIGameLayer::startNext}, kToNextAttack);
  if (IsSkillShoot()) return ClickStartSkillShoot();
  stopShooting();
}

void BossUIGameLayer::DeleteSkillShootAni(float) {
  clearWeapons();
  notice::SkillShoot_Finish.post();
  if (fired_ == attack_->blows.size()) return Scheduler::once({this, &BossUIGameLayer::settle}, kToEnd);
  const BossGameShootInfo& match = attack_->blows[fired_].match;
  column_->blinkOut(match, kToClosingUp);
  record_->add(match);
  Scheduler::once({this, &BossUIGameLayer::SkillShoot}, kToShot);
  Scheduler::once({this, &BossUIGameLayer::MoveSkillShootAni}, kToClosingUp);
}

void BossUIGameLayer::MoveSkillShootAni(float) {
  column_->fall();
  Scheduler::once({this, &BossUIGameLayer::DeleteSkillShootAni}, SkillColumn::kFall);
}

void BossUIGameLayer::SkillShoot(float) {
  const BossAttack::Blow& blow = attack_->blows[fired_++];
  notice::SkillShoot.post();
  notice::ShakeScreen.post();
  SoundHelper::sharedEngine()->playEffect(kHitSound);
  fireWeapons(blow.match.skill);
  showLife(blow.life);
  if (fired_ > 1) showCombo();
  flyCoin();
}

// Every cannon that stands fires what the sign shows: shots that burst on the boss, or a beam.
void BossUIGameLayer::fireWeapons(int skill) {
  constexpr const char* kMovements[BossPlan::kSkills] = {"bingzidan",    "leizidan",        "huozidan",
                                                         "paotai_guang", "paotai_shandian", "paotai_huo"};
  constexpr float kDegrees = 57.29578f;
  Node* weapons = Node::create();
  Armature* burst = Armature::create("jgpao");
  burst->setPosition(kBossPlace);
  burst->play("baokaihuo");
  weapons->add(burst);
  for (int slot = 0; slot < GunLayer::kBossGuns; ++slot) {
    if (!isArmed(slot)) continue;
    guns_->fire_BossGame(slot);
    Vec2 gun = guns_->GetBasePoint_BossGame(slot);
    Vec2 way = kBossPlace - gun;
    Armature* weapon = Armature::create("jgpao");
    weapon->setPosition(gun);
    weapon->setRotation(std::atan2(way.x, way.y) * kDegrees);
    weapon->play(kMovements[skill]);
    weapons->add(weapon);
  }
  add(weapons, 1);
  weapons_ = weapons;
}

void BossUIGameLayer::clearWeapons() {
  if (weapons_) weapons_->removeFromParent();
}

void BossUIGameLayer::showCombo() {
  write(layout_->root()->get("AtlasLabel_Combo"), static_cast<int64_t>(fired_));
  Timelines::play(kLayout, "combo");
}

void BossUIGameLayer::flyCoin() {
  Sprite* coin = Sprite::create("Img_UserInfo_Score0.png");
  coin->setPosition(kBossPlace);
  coin->run(sequence({scaleTo(0.3f, 1.1f), scaleTo(0.3f, 0.7f), delay(0.3f), moveTo(0.5f, kWinPlace),
                      call({this, &BossUIGameLayer::coinArrived}), engine::removeSelf()}));
  add(coin, 3);
}

void BossUIGameLayer::coinArrived() {
  if (!attack_) return;
  write(layout_->root()->get("AtlasLabel_Win"), attack_->wonBy(++landed_));
  Timelines::play(kLayout, "win");
}

// --- The end of an attack ---

void BossUIGameLayer::settle(float) {
  BossAttack attack = *std::exchange(attack_, std::nullopt);
  BossAttack::payBlows();
  showScore();
  celebrate(attack);
  if (attack.end == BossAttack::End::kWon) return onTollSucess(attack);
  if (attack.end == BossAttack::End::kLost) return onTollFail();
  if (goesOn_) Scheduler::once({this, &BossUIGameLayer::startNext}, kToNextAttack);
}

void BossUIGameLayer::celebrate(const BossAttack& attack) {
  constexpr int kBigWin = 2;  // stakes
  if (attack.blows.empty()) return;
  bool isBig = attack.won() >= kBigWin * int64_t{attack.stake};
  write(layout_->root()->get(isBig ? "AtlasLabel_BigWin" : "AtlasLabel_Win"), attack.won());
  Timelines::play(kLayout, isBig ? "bigwin" : "winover");
  if (isBig) SoundHelper::sharedEngine()->playEffect(kBigWinSound);
}

void BossUIGameLayer::onTollSucess(const BossAttack& attack) {
  stopShooting();
  isBossThere_ = false;
  hasWon_ = true;
  notice::TollSucess.post();
  BossAttack::payPrize();
  GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
  prizes->SetSeaPrizeInfo({{kHeapPrize, attack.prize}, {kPrestigePrize, attack.prestige}});
  scene()->add(prizes);
}

// Prizes of the shop post this notice, too: `hasWon_` tells them apart.
void BossUIGameLayer::onClickGetPrize() {
  if (!std::exchange(hasWon_, false)) return;
  UpdatePrestige();
  callBoss();
}

void BossUIGameLayer::onTollFail() {
  stopShooting();
  PopDialog::say(BossText::HeldOut);
  isRefilling_ = true;
  PersonBossInfo boss = BossHelper::share()->GetSingleBossInfo(BossHelper::share()->GetBossGameToll());
  refillStep_ = std::max((boss.iMaxLife - life_) / kRefillTicks, 1);
  chainGuns(true);
  Scheduler::every({this, &BossUIGameLayer::UpdateBossFullLife}, kRefillTick);
}

void BossUIGameLayer::UpdateBossFullLife(float) {
  int full = BossHelper::share()->GetSingleBossInfo(BossHelper::share()->GetBossGameToll()).iMaxLife;
  showLife(std::min(life_ + refillStep_, full));
  if (life_ < full) return;
  Scheduler::stop({this, &BossUIGameLayer::UpdateBossFullLife});
  isRefilling_ = false;
  chainGuns(false);
  showBoss();
}

void BossUIGameLayer::chainGuns(bool chained) {
  constexpr Vec2 kOnCannon = {0, 100};
  constexpr int kOverCannons = 100;
  if (!chained) {
    if (chains_) chains_->removeFromParent();
    return;
  }
  Node* chains = Node::create();
  for (int slot = 0; slot < GunLayer::kBossGuns; ++slot) {
    if (!isArmed(slot)) continue;
    Armature* chain = Armature::create("jp");
    chain->setPosition(guns_->GetBasePoint_BossGame(slot) + kOnCannon);
    chain->play("Animation4");
    chains->add(chain);
  }
  scene()->add(chains, kOverCannons);
  chains_ = chains;
}
