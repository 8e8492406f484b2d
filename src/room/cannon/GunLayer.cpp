#include "room/cannon/GunLayer.h"

#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "progression/vip/CannonLooks.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/cannon/Cannon.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishSprite.h"
#include "room/sea/TideLayer.h"
#include "room/tablemates/Player.h"
#include "server/sea/VectorHelper.h"

using namespace engine;

namespace {

constexpr float kFan = 0.5235987f;  // 30 degrees
constexpr int kNewSkillSound = 81;
constexpr int kCannonZ = 3;
constexpr int kLongestTap = 200;  // ms

}  // namespace

GunLayer::GunLayer(GameScene* scene, GunRoom* room)
    : BaseViewLayer(scene), room_(room), fireSpeed_(g_GlobalUnits.fireSpeed) {
  m_cbDouble = {};
  for (const GunRoom::Seat& seat : room->seats()) {
    cannons_.push_back(Cannon::create(seat.place, seat.above));
    add(cannons_.back(), kCannonZ);
  }
  if (fireInterval() == 0) return;
  for (Cannon* each : cannons_) each->drawStand(each == ownCannon());
  updateCannon();
}

GunLayer* GunLayer::create(GameScene* scene, GunRoom* room) {
  return new GunLayer(scene, room);
}

void GunLayer::enter() {
  BaseViewLayer::enter();
  if (fireInterval() == 0) return;
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    Node* mate = chair == g_GlobalUnits.chair ? nullptr : room_->tableMate(chair);
    if (mate) add(mate, 0, kPlayer + chair);
  }
  Scheduler::every({this, &GunLayer::allowFire}, fireInterval());
  setTouchPriority(0);
  setTouchEnabled(true);
}

Vec2 GunLayer::GetBasePoint(uint16_t chair) const {
  return cannon(chair) ? cannon(chair)->position() : Vec2{};
}

Vec2 GunLayer::GetSelfBasePoint() const {
  return GetBasePoint(g_GlobalUnits.chair);
}

Cannon* GunLayer::ownCannon() const {
  return cannon(g_GlobalUnits.chair);
}

Player* GunLayer::player(uint16_t chair) const {
  return chair < kChairs ? dynamic_cast<Player*>(child(kPlayer + chair)) : nullptr;
}

// --- What the seats show ---

void GunLayer::updateCannon() {
  for (uint16_t chair = 0; chair < cannons_.size(); ++chair)
    cannons_[chair]->showValue(getCannon(chair), getState(chair) != kEmptySeat);
}

void GunLayer::changeCannon(uint16_t chair, uint16_t cannon) {
  if (chair >= kChairs) return;
  ChangeCannonAni(chair);
  setCannon(chair, cannon);
  CannonWardrobe* cannons = CannonWardrobe::share();
  if (chair != g_GlobalUnits.chair && getState(chair) != kEmptySeat) {
    int level = VipLevelHelper::getVipLevel(seat(chair)->payMoney);
    cannons->SetCurrenCannonLevel(chair, CannonWardrobe::GetRandCannon(level));
  }
  addGun(chair, cannons->GetCurrenCannonLevel(chair));
}

void GunLayer::addGun(uint16_t chair, int kind) {
  if (getState(chair) != kSeated) return;
  int barrels = room_->barrels(getCannon(chair));
  cannon(chair)->showGun(CannonLooks::GetCannonImgName(chair, static_cast<uint8_t>(barrels - 1), kind),
                         barrels);
}

void GunLayer::removeGun(uint16_t chair) {
  if (cannon(chair)) cannon(chair)->removeGun();
}

void GunLayer::ChangeCannonAni(uint16_t chair) {
  if (cannon(chair)) cannon(chair)->flash();
}

// --- Firing ---

void GunLayer::allowFire(float) {
  ready_.fill(true);
}

float GunLayer::angleTo(uint16_t chair, Vec2 point) const {
  Vec2 way = point - GetBasePoint(chair);
  float angle = VectorHelper::angel(way, {0, 1});
  return way.x < 0 ? VectorHelper::kTwoPi - angle : angle;
}

float GunLayer::getAngel(uint16_t chair) const {
  return cannon(chair) ? cannon(chair)->angle() : 1;
}

void GunLayer::setGunRotation(uint16_t chair, float angle) {
  if (cannon(chair)) cannon(chair)->aim(angle);
}

bool GunLayer::checkFire(uint16_t chair) {
  if (chair >= kChairs) return false;
  if (chair == g_GlobalUnits.chair) {
    if (display_ && !display_->mayFire()) return false;
  } else if (GetPlayerJinPao(chair)) {
    return false;
  }
  return ready_[chair] && !m_bMary && cannon(chair) && cannon(chair)->hasGun();
}

void GunLayer::fire(uint16_t chair, Vec2 target) {
  if (chair < kChairs) fire(chair, angleTo(chair, target));
}

void GunLayer::fire(uint16_t chair, float angle) {
  if (!checkFire(chair)) return;
  ready_[chair] = false;
  cannons_[chair]->aim(angle);
  Vec2 seat = GetBasePoint(chair);
  if (!room_->fire(chair, seat, angle)) return;
  cannons_[chair]->fire();
  if (chair != g_GlobalUnits.chair || !getSkillStatus(SkillKind::kFrenzy)) return;
  room_->fire(chair, seat, angle - kFan);
  room_->fire(chair, seat, angle + kFan);
}

void GunLayer::startauto() {
  if (fireSpeed_ != g_GlobalUnits.fireSpeed) {
    fireSpeed_ = g_GlobalUnits.fireSpeed;
    Scheduler::every({this, &GunLayer::allowFire}, fireInterval());
  }
  // In every frame: whenever the finger came down, the next shot leaves as soon as the cannon is ready.
  Scheduler::every({this, &GunLayer::testautofire});
}

void GunLayer::stopauto() {
  Scheduler::stop({this, &GunLayer::testautofire});
}

// A touch fires one shot as soon as the cannon is ready; a finger that stays longer than a tap keeps firing.
void GunLayer::testautofire(float) {
  bool isAuto = (display_ && display_->isAutoFire()) || getSkillStatus(SkillKind::kAutoFire);
  if (!isAuto && fingers_.empty()) return stopauto();
  if (isCovered()) return;
  int64_t now = Clock::milliseconds();
  auto fires = [now](const auto& finger) { return finger.second <= now; };
  if (isAuto || std::any_of(fingers_.begin(), fingers_.end(), fires)) shoot();
}

// Fires where the player's cannon points, or at the fish that he has locked on.
void GunLayer::shoot() {
  uint16_t own = g_GlobalUnits.chair;
  if (!checkFire(own)) return;
  auto isNew = [](const auto& finger) { return finger.second == 0; };
  auto tap = std::find_if(fingers_.begin(), fingers_.end(), isNew);
  if (tap != fingers_.end()) tap->second = Clock::milliseconds() + kLongestTap;
  const FishSprite* locked = display_ ? display_->getLockFishSprite() : nullptr;
  fire(own, locked ? angleTo(own, locked->position()) : getAngel(own));
}

// Nothing in the game calls this: auto fire is testautofire().
void GunLayer::autofire() {
  if (!ownCannon() || !ownCannon()->hasGun()) return;
  for (float turn : {0.0f, -kFan, kFan})
    room_->fire(g_GlobalUnits.chair, GetSelfBasePoint(), ownCannon()->angle() + turn);
}

bool GunLayer::touchBegan(const Touch& touch) {
  uint16_t own = g_GlobalUnits.chair;
  if (own >= kChairs) return false;
  if (ownCannon()->hasSkill() && Touches::mayPress(touch) && !TideLayer::isSeaEmpty()) {
    setGunRotation(own, angleTo(own, touch.position));
    ownCannon()->unloadSkill();
    SoundHelper::sharedEngine()->playEffect(kNewSkillSound);
    return true;
  }
  if (display_ && display_->isOnSeat(touch.position)) return false;
  setGunRotation(own, angleTo(own, touch.position));
  fingers_[touch.finger] = 0;
  startauto();
  shoot();
  return true;
}

void GunLayer::touchMoved(const Touch& touch) {
  uint16_t own = g_GlobalUnits.chair;
  if (own < kChairs) setGunRotation(own, angleTo(own, touch.position));
}

void GunLayer::touchEnded(const Touch& touch) {
  fingers_.erase(touch.finger);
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
  if (ownCannon()) ownCannon()->loadSkill();
}
