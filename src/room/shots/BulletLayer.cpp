#include "room/shots/BulletLayer.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/base/Scheduler.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/specialrooms/MatchHelper.h"

using namespace engine;

namespace {

constexpr float kSoundPause = 0.1f;  // s
constexpr int kOthersLook = 3;
constexpr int kOwnLook = 4;
constexpr int kFirstKindWithLook = 6;  // from this kind of cannon on, each has bullets of its own

}  // namespace

BulletLayer* BulletLayer::create(GameScene* scene) {
  return new BulletLayer(scene);
}

void BulletLayer::enter() {
  FactoryLayer::enter();
  Scheduler::every({this, &BulletLayer::fly});
}

void BulletLayer::fire(uint16_t chair, Vec2 from, float angle, uint16_t shotId, uint16_t cannon, bool doubled,
                       const LockFish* lock) {
  FishBulletSprite* bullet = activeObject();
  if (!bullet) {
    bullet = FishBulletSprite::create();
    pushObject(bullet);
  }
  bullet->SetShotInfo(chair, shotId, cannon, doubled);
  bullet->shoot(from, angle, lookOf(chair), lock);
  add(bullet);
  if (chair != g_GlobalUnits.chair || !soundReady_) return;
  SoundHelper::sharedEngine()->playBullet(cannon);
  soundReady_ = false;
  Scheduler::once({this, &BulletLayer::allowSound}, kSoundPause);
}

int BulletLayer::lookOf(uint16_t chair) {
  int plain = chair == g_GlobalUnits.chair ? kOwnLook : kOthersLook;
  if (MatchHelper::share()->getRoom() != 0) return plain;
  int kind = CannonWardrobe::share()->GetCurrenCannonLevel(chair);
  return kind < kFirstKindWithLook ? plain : kind - 1;
}

FishBulletSprite* BulletLayer::findBullet(uint16_t shotId) const {
  for (const auto& bullet : live()) {
    if (bullet->shotId == shotId) return bullet.get();
  }
  return nullptr;
}

void BulletLayer::LockFishStart() {
  for (const auto& bullet : live()) bullet->SetBulletLock();
}

void BulletLayer::LockFishDead() {
  for (const auto& bullet : live()) bullet->SetLockFishNull();
}

void BulletLayer::fly(float dt) {
  for (const auto& bullet : live()) bullet->fly(dt);
}
