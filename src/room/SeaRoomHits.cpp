// What bullets and nets hit.

#include "core/CGlobalUnits.h"
#include "room/SeaRoom.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"

using namespace engine;

namespace {

// The sprite's radius; 0 = it shows nothing and hits nothing.
float reachOf(const Node& sprite) {
  return static_cast<float>(static_cast<int>(sprite.size().width / 2 * sprite.scale()));
}

bool isHit(const FishSprite& fish, const Node& sprite, float reach) {
  return fish.checkValid() && reach > 0 && fish.isWithin(sprite.position(), reach);
}

}  // namespace

void SeaRoom::collision(float) {
  // A copy: a hit frees its bullet at once.
  flying_ = bullets_->live();
  for (const auto& bullet : flying_) checkBullet(bullet.get());
  flying_.clear();
  for (size_t i = 0; i < nets_->groups().size(); ++i) checkNet(nets_->groups()[i]);
}

void SeaRoom::checkBullet(FishBulletSprite* bullet) {
  if (!checkBulletFish(*bullet)) return;
  // The net opens before the server is asked: onCatch() reads the cannon from it.
  nets_->bulletHit(*bullet);
  uint16_t chair = bullet->chair;
  int shotId = bullet->shotId;
  bullets_->freeObject(bullet);
  sendGameMsgImpact(chair, shotId, ImpactKind::Bullet);
}

// Finds the first fish that the bullet touches. While the player has locked one on, his bullets pass through
// all others.
bool SeaRoom::checkBulletFish(const FishBulletSprite& bullet) {
  hits_.clear();
  float reach = reachOf(bullet);
  FishSprite* locked = bullet.chair == g_GlobalUnits.chair ? roomDisplay_->getLockFishSprite() : nullptr;
  if (locked) {
    if (isHit(*locked, bullet, reach)) hits_.push_back(locked);
    return !hits_.empty();
  }
  for (const auto& fish : fish_->live()) {
    if (!isHit(*fish, bullet, reach)) continue;
    hits_.push_back(fish.get());
    return true;
  }
  return false;
}

// A net only marks the fish below it: the bullet has already decided what is caught.
void SeaRoom::checkNet(NetGroup& group) {
  if (group.checked || group.chair != g_GlobalUnits.chair) return;
  for (const FishNetSprite* net : group.nets) {
    checkFish(*net, false);
    for (FishSprite* fish : hits_) fish_->bulletHit(fish);
    group.checked |= !hits_.empty();
  }
}

void SeaRoom::checkFish(const Node& sprite, bool ignoreLock) {
  hits_.clear();
  float reach = reachOf(sprite);
  FishSprite* locked = ignoreLock ? nullptr : roomDisplay_->getLockFishSprite();
  for (const auto& fish : fish_->live()) {
    if ((!locked || locked == fish) && isHit(*fish, sprite, reach)) hits_.push_back(fish.get());
  }
}

void SeaRoom::sendGameMsgImpact(uint16_t chair, int shotId, uint8_t kind) {
  ImpactRecord record;
  record.chair = chair;
  record.shotId = static_cast<uint16_t>(shotId);
  record.kind = kind;
  sendHits(GameRequest::Impact, record);
}
