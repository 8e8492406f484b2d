#include "room/cannon/GunLayer.h"

#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "progression/vip/CannonLooks.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/display/UIGameLayer.h"
#include "room/tablemates/Player.h"
#include "server/FishCallback.h"
#include "server/sea/VectorHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/GameHelper.h"
#include "ui/GameTools.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr float kIntervals[] = {0.2f, 0.125f, 0.1f, 1.0f / 12, 1.0f / 15};  // s, by fire speed
constexpr float kMatchInterval = 1.0f / 6;
constexpr float kDegrees = 180 / VectorHelper::kPi;
constexpr int kThreeWaySkill = 3;
constexpr float kFan = 0.5235987f;  // 30 degrees
constexpr int kNewSkillSound = 81;
constexpr int kRecoilTag = 101;

// How far the picture of a cannon stands out from its seat.
float barrelOffset(int barrels) {
  return barrels == 4 ? 0 : barrels == 3 ? 3.5f : 2;
}

}  // namespace

GunLayer::GunLayer(GameScene* scene, FishCallback* room)
    : BaseViewLayer(scene), room_(room), fireSpeed_(g_GlobalUnits.fireSpeed) {
  m_cbDouble = {};
  constexpr float kFromSide = 340;
  constexpr float kFromEdge = 20;
  seats_ = {Vec2{offLeft(kFromSide), offBottom(kFromEdge)}, Vec2{offRight(-kFromSide), offBottom(kFromEdge)},
            Vec2{offRight(-kFromSide), offTop(-kFromEdge)}, Vec2{offLeft(kFromSide), offTop(-kFromEdge)}};
}

GunLayer* GunLayer::create(GameScene* scene, FishCallback* room) {
  return new GunLayer(scene, room);
}

void GunLayer::enter() {
  BaseViewLayer::enter();
  if (MatchHelper::share()->getRoom() == MatchHelper::kBossRoom) return;
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (chair != g_GlobalUnits.chair) add(Player::create(chair), 0, kPlayer + chair);
  }
  drawGunCannonBG();
  updateCannon();
  Scheduler::every({this, &GunLayer::allowFire}, fireInterval());
  setTouchPriority(0);
  setTouchEnabled(true);
}

float GunLayer::fireInterval() {
  if (MatchHelper::share()->getRoom() != 0) return kMatchInterval;
  return kIntervals[std::min(g_GlobalUnits.fireSpeed, CGlobalUnits::kFastestFire)];
}

Vec2 GunLayer::GetBasePoint(uint16_t chair) const {
  return chair < kChairs ? seats_[chair] : Vec2{};
}

Vec2 GunLayer::GetSelfBasePoint() const {
  return GetBasePoint(g_GlobalUnits.chair);
}

Player* GunLayer::player(uint16_t chair) const {
  return chair < kChairs ? static_cast<Player*>(child(kPlayer + chair)) : nullptr;
}

// --- What the seats show ---

void GunLayer::drawGunCannonBG() {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    Sprite* stand = Sprite::create("GunCannonBG.png");
    float fromEdge = height(stand, true) - 3;
    stand->setPosition({seats_[chair].x - 3, isAbove(chair) ? offTop(-fromEdge) : offBottom(fromEdge)});
    stand->setFlipped(false, isAbove(chair));
    add(stand, 10, kStand + chair);

    Sprite* waiting = Sprite::create("Waitting.png");
    waiting->setScale(0.7f);
    waiting->setPosition(seats_[chair] + Vec2{-5, isAbove(chair) ? 2.0f : -2.0f});
    waiting->run(forever(sequence({engine::fadeIn(1), engine::fadeOut(1)})));
    add(waiting, 20, kWaiting + chair);
  }
}

void GunLayer::updateCannon() {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    DigitLabel*& value = values_[chair];
    if (!value) {
      value = NumberHelper::createNumberLabel(getCannon(chair), "Num_GameView_Gun.png");
      if (!value) continue;
      value->setScale(0.9f);
      value->setAnchor({0.5f, 0.5f});
      value->setPosition(child(kWaiting + chair)->position());
      add(value, 20, kValue + chair);
    }
    value->setText(std::to_string(getCannon(chair)));
    bool seated = getState(chair) != kEmptySeat;
    value->setVisible(seated);
    child(kStand + chair)->setVisible(seated);
    child(kWaiting + chair)->setVisible(!seated);
  }
}

void GunLayer::changeCannon(uint16_t chair, uint16_t cannon) {
  if (chair >= kChairs) return;
  ChangeCannonAni(chair);
  setCannon(chair, cannon);
  VipLevelHelper* vip = VipLevelHelper::share();
  if (chair != g_GlobalUnits.chair && getState(chair) != kEmptySeat) {
    int level = VipLevelHelper::getVipLevel(seat(chair)->payMoney);
    vip->SetCurrenCannonLevel(chair, VipLevelHelper::GetRandCannon(level));
  }
  addGun(chair, vip->GetCurrenCannonLevel(chair));
}

void GunLayer::addGun(uint16_t chair, int kind) {
  if (getState(chair) != kSeated) return;
  Ref<Sprite>& cannon = cannons_[chair];
  float rotation = cannon ? cannon->rotation() : isAbove(chair) ? 180 : 0;
  removeGun(chair);
  auto barrels = static_cast<uint8_t>(GameHelper::GetBarrelCount(getCannon(chair)) - 1);
  cannon = Sprite::create(CannonLooks::GetCannonImgName(chair, barrels, kind));
  cannon->setAnchor({0.5f, 0});
  cannon->setPosition(gunPoint(chair));
  cannon->setRotation(rotation);
  add(cannon.get(), 3, kCannon + chair);
}

void GunLayer::removeGun(uint16_t chair) {
  if (chair >= kChairs || !cannons_[chair]) return;
  cannons_[chair]->removeFromParent();
  cannons_[chair] = nullptr;
}

Vec2 GunLayer::gunPoint(uint16_t chair) const {
  float offset = barrelOffset(GameHelper::GetBarrelCount(getCannon(chair)));
  return seats_[chair] + Vec2{-3, isAbove(chair) ? -offset : offset};
}

void GunLayer::ChangeCannonAni(uint16_t chair) {
  if (chair < kChairs) flashBehind(seats_[chair], isAbove(chair));
}

void GunLayer::flashBehind(Vec2 seat, bool above) {
  Sprite* flash = Sprite::create("ChangeCannonFlash.png");
  flash->setAnchor({0.5f, 0});
  flash->setScale(0.268f);
  flash->setRotation(above ? 180 : 0);
  flash->setPosition(seat + Vec2{0, above ? 36.0f : -36.0f});
  flash->run(sequence({scaleTo(0.13f, 1.34f), delay(0.05f), engine::removeSelf()}));
  add(flash, 10);
}

// --- Firing ---

void GunLayer::allowFire(float) {
  ready_.fill(true);
}

float GunLayer::angleTo(uint16_t chair, Vec2 point) const {
  Vec2 way = point - seats_[chair];
  float angle = VectorHelper::angel(way, {0, 1});
  return way.x < 0 ? VectorHelper::kTwoPi - angle : angle;
}

float GunLayer::getAngel(uint16_t chair) const {
  return chair < kChairs && cannons_[chair] ? cannons_[chair]->rotation() / kDegrees : 1;
}

void GunLayer::setGunRotation(uint16_t chair, float angle) {
  if (chair < kChairs && cannons_[chair]) cannons_[chair]->setRotation(angle * kDegrees);
}

bool GunLayer::checkFire(uint16_t chair) {
  if (chair >= kChairs) return false;
  if (chair == g_GlobalUnits.chair) {
    if (display_ && (display_->GetJinPao() || display_->GetDaZhuanPan())) {
      stopauto();
      return false;
    }
  } else if (GetPlayerJinPao(chair)) {
    return false;
  }
  return ready_[chair] && !m_bMary;
}

void GunLayer::fire(uint16_t chair, Vec2 target) {
  if (chair < kChairs) fire(chair, angleTo(chair, target));
}

void GunLayer::fire(uint16_t chair, float angle) {
  if (!checkFire(chair) || !cannons_[chair]) return;
  ready_[chair] = false;
  setGunRotation(chair, angle);
  Sprite* cannon = cannons_[chair].get();
  back(cannon, gunPoint(chair));
  addFire(*cannon, angle);
  room_->fire(chair, seats_[chair], angle);
  if (chair != g_GlobalUnits.chair || !getSkillStatus(kThreeWaySkill)) return;
  room_->fire(chair, seats_[chair], angle - kFan);
  room_->fire(chair, seats_[chair], angle + kFan);
}

void GunLayer::back(Sprite* cannon, Vec2 rest) {
  constexpr float kWay = 11;  // points
  cannon->stopAction(kRecoilTag);
  cannon->setPosition(rest);
  float angle = cannon->rotation() / kDegrees;
  Action* kick = spawn({easeOut(moveTo(0.09f, rest - Vec2{std::sin(angle), std::cos(angle)} * kWay), 3),
                        scaleTo(0.09f, 1, 0.95f)});
  Action* recoil = sequence({kick, spawn({place(rest), scaleTo(0.03f, 1, 1)})});
  recoil->setTag(kRecoilTag);
  cannon->run(recoil);
}

void GunLayer::addFire(const Sprite& cannon, float angle) {
  Sprite* flash = Sprite::create("GunFire0.png");
  flash->setRotation(cannon.rotation());
  flash->setPosition(cannon.position() + Vec2{std::sin(angle), std::cos(angle)} * cannon.size().height);
  flash->run(
      sequence({animate(GameTools::GetAnimationByName("GunFire")), delay(0.03f), engine::removeSelf()}));
  add(flash, 0, kFlash);
}

void GunLayer::startauto() {
  Scheduler::every({this, &GunLayer::testautofire}, fireInterval());
}

void GunLayer::stopauto() {
  Scheduler::stop({this, &GunLayer::testautofire});
}

void GunLayer::testautofire(float) {
  uint16_t own = g_GlobalUnits.chair;
  if (m_bMary || m_bOx || m_bPdl || m_bWishDragon || own >= kChairs || !cannons_[own]) return;
  fire(own, getAngel(own));
}

bool GunLayer::touchBegan(const Touch& touch) {
  uint16_t own = g_GlobalUnits.chair;
  if (own >= kChairs) return false;
  if (child(kNewSkillMark)) {
    setGunRotation(own, angleTo(own, touch.position));
    removeByTag(kNewSkillMark);
    SoundHelper::sharedEngine()->playEffect(kNewSkillSound);
    return true;
  }
  for (uint16_t chair = 0; display_ && chair < kChairs; ++chair) {
    if (display_->CheckTouchGun(chair, touch.position)) return false;
  }
  setGunRotation(own, angleTo(own, touch.position));
  if (fireSpeed_ != g_GlobalUnits.fireSpeed) {
    fireSpeed_ = g_GlobalUnits.fireSpeed;
    Scheduler::every({this, &GunLayer::allowFire}, fireInterval());
  }
  // A touch that comes too early for a shot still holds the trigger.
  startauto();
  fire(own, touch.position);
  return true;
}

void GunLayer::touchMoved(const Touch& touch) {
  uint16_t own = g_GlobalUnits.chair;
  if (own < kChairs) setGunRotation(own, angleTo(own, touch.position));
}

void GunLayer::touchEnded(const Touch&) {
  if (!display_ || !display_->isAutoFire()) stopauto();
}

// --- Table-mates ---

void GunLayer::pausePlayer() {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (Player* mate = player(chair)) pauseSchedulerAndActions(mate);
  }
}

void GunLayer::resumePlayer() {
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    if (Player* mate = player(chair)) resumeSchedulerAndActions(mate);
  }
}

bool GunLayer::GetPlayerJinPao(uint16_t chair) const {
  const Player* mate = player(chair);
  return mate && mate->GetJinPao();
}

void GunLayer::SetPlayerJinPao(uint16_t chair, bool banned) {
  if (Player* mate = player(chair)) mate->SetJinPao(banned);
}

void GunLayer::useStopSkill(uint16_t chair, uint16_t target, float seconds) {
  Player* mate = player(chair);
  if (!mate) return;
  mate->SetToChairID(target);
  mate->ReJinPao(seconds);
}

// --- Effects ---

void GunLayer::fixBombDown() {
  auto pulse = [](float scale) { return easeBounceOut(scaleTo(0.1f, scale)); };
  run(sequence({delay(0.1f), pulse(0.95f), pulse(1), pulse(0.95f), pulse(1)}));
}

void GunLayer::readyUseSkill() {
  uint16_t own = g_GlobalUnits.chair;
  if (child(kNewSkillMark) || own >= kChairs || !cannons_[own]) return;
  Sprite* mark = Sprite::create("NewSkill_1.png");
  mark->setRotation(cannons_[own]->rotation());
  mark->setPosition(cannons_[own]->position());
  mark->run(forever(rotateBy(0.5f, 360)));
  add(mark, 10, kNewSkillMark);
}
