// The three cannons of the boss room.

#include "progression/vip/CannonLooks.h"
#include "room/cannon/Cannon.h"
#include "room/cannon/GunLayer.h"
#include "server/sea/VectorHelper.h"
#include "sidegames/boss/BossGunHelper.h"

using namespace engine;

namespace {

constexpr int kMiddle = 1;
constexpr float kApart = 190;  // points

}  // namespace

std::vector<GunRoom::Seat> GunLayer::seats_BossGame() {
  std::vector<GunRoom::Seat> seats;
  for (int i = 0; i < kBossGuns; ++i)
    seats.push_back({{offCenterX(static_cast<float>(i - kMiddle) * kApart), offBottom(0)}});
  return seats;
}

Vec2 GunLayer::GetBasePoint_BossGame(int index) const {
  return index >= 0 && index < kBossGuns ? cannons_[index]->position() : Vec2{};
}

void GunLayer::addGun_BossGame(int index, uint16_t chair, int kind) {
  constexpr int kBarrels = 4;  // three are shown, whatever the player fires in other rooms
  if (index < 0 || index >= kBossGuns) return;
  cannons_[index]->showGun(CannonLooks::GetCannonImgName(chair, kBarrels - 1, kind), kBarrels);
  // The outer two point at the boss in the middle of the screen.
  float turn = VectorHelper::angel(offCenter(0, 0) - GetBasePoint_BossGame(index), {0, 1});
  bool isEmpty = kind == BossGunHelper::kNoGun;
  cannons_[index]->aim(isEmpty ? 0 : index < kMiddle ? turn : -turn);
}

void GunLayer::ChangeCannonAni_BossGame(int index) {
  if (index >= 0 && index < kBossGuns) cannons_[index]->flash();
}

void GunLayer::fire_BossGame(int index) {
  if (index >= 0 && index < kBossGuns) cannons_[index]->fire();
}
