#include "room/cannon/Cannon.h"

#include <cmath>

#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "server/sea/VectorHelper.h"
#include "ui/GameTools.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

enum Part : int { kStand, kWaiting, kSkill };
enum Floor : int { kFireZ, kGunZ = 3, kStandZ = 10, kValueZ = 20 };
constexpr float kDegrees = 180 / VectorHelper::kPi;
constexpr float kSeatFromEdge = 20;
constexpr int kRecoilTag = 101;

// How far the barrels stand out from the seat.
float barrelOffset(int barrels) {
  return barrels == 4 ? 0 : barrels == 3 ? 3.5f : 2;
}

}  // namespace

Cannon* Cannon::create(Vec2 seat, bool above) {
  auto* cannon = new Cannon(above);
  cannon->setPosition(seat);
  return cannon;
}

void Cannon::drawStand(bool own) {
  Sprite* stand = Sprite::create(own ? "GunCannonBG_Player.png" : "GunCannonBG.png");
  stand->setPosition({-3, up_ * (stand->size().height / 2 - 3 - kSeatFromEdge)});
  stand->setFlipped(false, up_ < 0);
  add(stand, kStandZ, kStand);
  Vec2 middle = {-5, -2 * up_};

  Sprite* waiting = Sprite::create("Waitting.png");
  waiting->setScale(0.7f);
  waiting->setPosition(middle);
  waiting->run(forever(sequence({fadeIn(1), fadeOut(1)})));
  add(waiting, kValueZ, kWaiting);

  value_ = NumberHelper::createNumberLabel(0, "Num_GameView_Gun.png");
  if (!value_) return;
  value_->setScale(0.9f);
  value_->setAnchor({0.5f, 0.5f});
  value_->setPosition(middle);
  add(value_, kValueZ);
}

void Cannon::showValue(int value, bool seated) {
  if (value_) {
    value_->setText(std::to_string(value));
    value_->setVisible(seated);
  }
  if (Node* stand = child(kStand)) stand->setVisible(seated);
  if (Node* waiting = child(kWaiting)) waiting->setVisible(!seated);
}

// --- The barrels ---

void Cannon::showGun(const std::string& picture, int barrels) {
  float turn = gun_ ? gun_->rotation() : up_ < 0 ? 180 : 0;
  removeGun();
  rest_ = {-3, up_ * barrelOffset(barrels)};
  gun_ = Sprite::create(picture);
  gun_->setAnchor({0.5f, 0});
  gun_->setPosition(rest_);
  gun_->setRotation(turn);
  add(gun_.get(), kGunZ);
}

void Cannon::removeGun() {
  if (gun_) gun_->removeFromParent();
  gun_ = nullptr;
}

void Cannon::aim(float angle) {
  if (gun_) gun_->setRotation(angle * kDegrees);
}

float Cannon::angle() const {
  return gun_ ? gun_->rotation() / kDegrees : 1;
}

void Cannon::fire() {
  if (!gun_) return;
  kickBack();
  addFire();
}

// The recoil: back from the direction of the shot, and forward again.
void Cannon::kickBack() {
  constexpr float kWay = 11;  // points
  gun_->stopAction(kRecoilTag);
  gun_->setPosition(rest_);
  Vec2 ahead = {std::sin(angle()), std::cos(angle())};
  Action* kick = spawn({easeOut(moveTo(0.09f, rest_ - ahead * kWay), 3), scaleTo(0.09f, 1, 0.95f)});
  Action* recoil = sequence({kick, spawn({place(rest_), scaleTo(0.03f, 1, 1)})});
  recoil->setTag(kRecoilTag);
  gun_->run(recoil);
}

void Cannon::addFire() {
  Sprite* fire = Sprite::create("GunFire0.png");
  fire->setRotation(gun_->rotation());
  fire->setPosition(rest_ + Vec2{std::sin(angle()), std::cos(angle())} * gun_->size().height);
  fire->run(sequence({animate(GameTools::GetAnimationByName("GunFire")), delay(0.03f), removeSelf()}));
  add(fire, kFireZ);
}

void Cannon::flash() {
  Sprite* light = Sprite::create("ChangeCannonFlash.png");
  light->setAnchor({0.5f, 0});
  light->setScale(0.268f);
  light->setRotation(up_ < 0 ? 180 : 0);
  light->setPosition({0, -36 * up_});
  light->run(sequence({scaleTo(0.13f, 1.34f), delay(0.05f), removeSelf()}));
  add(light, kStandZ);
}

// --- The new skill ---

void Cannon::loadSkill() {
  if (hasSkill() || !gun_) return;
  Sprite* skill = Sprite::create("NewSkill_1.png");
  skill->setPosition(rest_);
  skill->run(forever(rotateBy(0.5f, 360)));
  add(skill, kStandZ, kSkill);
}

bool Cannon::hasSkill() const {
  return child(kSkill) != nullptr;
}

void Cannon::unloadSkill() {
  removeByTag(kSkill);
}
