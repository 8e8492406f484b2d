// The three cannons of the boss room.

#include "engine/scene/Sprite.h"
#include "progression/vip/CannonLooks.h"
#include "room/cannon/GunLayer.h"
#include "server/sea/VectorHelper.h"
#include "ui/GameHelper.h"

using namespace engine;

namespace {

constexpr int kGuns = 3;
constexpr int kMiddle = 1;
constexpr float kApart = 190;  // points

}  // namespace

Vec2 GunLayer::GetBasePoint_BossGame(int index) const {
  return {offCenterX(static_cast<float>(index - kMiddle) * kApart), offBottom(0)};
}

void GunLayer::addGun_BossGame(int index, uint16_t chair, int kind) {
  if (index < 0 || index >= kGuns) return;
  removeByTag(kCannon + index);
  auto barrels = static_cast<uint8_t>(GameHelper::GetBarrelCount(getCannon(chair)) - 1);
  Sprite* cannon = Sprite::create(CannonLooks::GetCannonImgName(chair, barrels, kind));
  Vec2 seat = GetBasePoint_BossGame(index);
  // The outer two point at the boss in the middle of the screen.
  float turn = VectorHelper::angel(offCenter(0, 0) - seat, {0, 1}) * 180 / VectorHelper::kPi;
  cannon->setRotation(index < kMiddle ? turn : -turn);
  cannon->setAnchor({0.5f, 0});
  cannon->setPosition(seat);
  add(cannon, 3, kCannon + index);
}

void GunLayer::ChangeCannonAni_BossGame(int index) {
  flashBehind(GetBasePoint_BossGame(index), false);
}

void GunLayer::fire_BossGame(int index) {
  auto* cannon = dynamic_cast<Sprite*>(child(kCannon + index));
  if (!cannon) return;
  back(cannon, GetBasePoint_BossGame(index));
  addFire(*cannon, cannon->rotation() * VectorHelper::kPi / 180);
}
