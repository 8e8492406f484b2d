// What the bullets, nets, bombs and skills of the room hit.

#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "room/SingleGameLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "room/skills/NewSkillLayer.h"
#include "room/skills/SkillSprite.h"
#include "room/skills/SubmarineLayer.h"

using namespace engine;

namespace {

constexpr float kSkillPace = 0.1f;  // s between two strikes of the new skill
constexpr int kBoxBombShot = 0xFFFF;

// As far as the sprite reaches from its middle; 0 = it shows nothing and hits nothing.
float reachOf(const Node& sprite) {
  return static_cast<float>(static_cast<int>(sprite.size().width / 2 * sprite.scale()));
}

bool isHit(const FishSprite& fish, const Node& sprite, float reach) {
  return fish.checkValid() && reach > 0 && fish.isWithin(sprite.position(), reach);
}

}  // namespace

void SingleGameLayer::collision(float dt) {
  // A hit frees its bullet at once.
  flying_ = bullets_->live();
  for (const auto& bullet : flying_) checkBullet(bullet.get());
  flying_.clear();
  for (size_t i = 0; i < nets_->groups().size(); ++i) checkNet(nets_->groups()[i]);
  for (const Sprite* circle : submarine_->circles()) checkSubmarine(*circle);
  skillTime_ += dt;
  if (skillTime_ >= kSkillPace) {
    skillTime_ = std::fmod(skillTime_, kSkillPace);
    for (const SkillSprite* shot : newSkill_->shots()) checkSkill(*shot);
  }
  if (!bombs_.empty()) checkBombs();
}

void SingleGameLayer::checkBullet(FishBulletSprite* bullet) {
  if (!checkBulletFish(*bullet)) return;
  // The server's answer asks the net for the cannon.
  nets_->bulletHit(*bullet);
  uint16_t chair = bullet->chair;
  int shotId = bullet->shotId;
  bullets_->freeObject(bullet);
  sendGameMsgImpact(chair, shotId, ImpactKind::Bullet);
}

// The first fish that it touches; while the player has locked one on, his bullets pass through all others.
bool SingleGameLayer::checkBulletFish(const FishBulletSprite& bullet) {
  hits_.clear();
  float reach = reachOf(bullet);
  FishSprite* locked = bullet.chair == g_GlobalUnits.chair ? display_->getLockFishSprite() : nullptr;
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

// A net only marks the fish below it; what it catches the bullet has settled.
void SingleGameLayer::checkNet(NetGroup& group) {
  if (group.checked || group.chair != g_GlobalUnits.chair) return;
  for (const FishNetSprite* net : group.nets) {
    checkFish(*net, false);
    for (FishSprite* fish : hits_) fish_->bulletHit(fish);
    group.checked |= !hits_.empty();
  }
}

void SingleGameLayer::checkFish(const Node& sprite, bool ignoreLock) {
  hits_.clear();
  float reach = reachOf(sprite);
  FishSprite* locked = ignoreLock ? nullptr : display_->getLockFishSprite();
  for (const auto& fish : fish_->live()) {
    if ((!locked || locked == fish) && isHit(*fish, sprite, reach)) hits_.push_back(fish.get());
  }
}

void SingleGameLayer::checkSubmarine(const Sprite& circle) {
  if (!submarine_->getValid()) return;
  checkFish(circle, true);
  if (hits_.empty()) return;
  SubmarineRecord record;
  record.level = submarine_->getSkillLevel();
  record.cannon = submarine_->getShootCannon();
  record.budget = submarine_->getMaxScore();
  record.used = submarine_->getHaveScore();
  sendHits(GameRequest::SubmarineImpact, record, kOwnChair);
}

void SingleGameLayer::checkSkill(const SkillSprite& shot) {
  checkFish(shot, true);
  if (hits_.empty()) return;
  for (FishSprite* fish : hits_) {
    Sprite* miss = Sprite::create("miss.png");
    miss->setPosition(fish->position());
    miss->run(sequence({spawn({moveBy(0.5f, {0, 20}), engine::fadeOut(0.5f)}), engine::removeSelf()}));
    newSkill_->add(miss);
    fish_->bulletHit(fish);
  }
  SkillImpactRecord record;
  record.skill = shot.getId();
  record.cannon = shot.getCannon();
  sendHits(GameRequest::SkillImpact, record, kOwnChair);
}

// A box bomb pays even where there is no fish.
void SingleGameLayer::checkBombs() {
  std::vector<Ref<Sprite>> bombs = std::exchange(bombs_, {});
  for (const auto& bomb : bombs) {
    checkFish(*bomb, true);
    bomb->removeFromParent();
    sendGameMsgImpact(g_GlobalUnits.chair, kBoxBombShot,
                      static_cast<uint8_t>(ImpactKind::FirstBoxBomb + bomb->tag()));
  }
}

void SingleGameLayer::sendGameMsgImpact(uint16_t chair, int shotId, uint8_t kind) {
  ImpactRecord record;
  record.chair = chair;
  record.shotId = static_cast<uint16_t>(shotId);
  record.kind = kind;
  sendHits(GameRequest::Impact, record, kOwnChair);
}

template <class Header>
void SingleGameLayer::sendHits(uint16_t id, Header header, uint16_t chair) {
  Record<Header> record;
  size_t count = std::min<size_t>(hits_.size(), kMaxFishInRecord);
  header.count = static_cast<uint16_t>(count);
  record.header = header;
  for (size_t i = 0; i < count; ++i) record.fish[i] = {hits_[i]->mainId, hits_[i]->subId};
  sendData(id, &record, static_cast<uint16_t>(sizeof(Header) + count * sizeof(FishId)), chair);
}

FishSprite* SingleGameLayer::findLockFish(Vec2 point) {
  FishSprite* found = nullptr;
  for (const auto& fish : fish_->live()) {
    if (fish->checkValid() && fish->isWithin(point, 1)) found = fish.get();
  }
  return found;
}

FishSprite* SingleGameLayer::findLockFish(int mainId, int subId) {
  constexpr int kValuable = 14;  // a multiple above it
  FishSprite* same = fish_->findFish(mainId, subId);
  if (same && same->checkValid()) return same;
  Rect screen = {left(), bottom(), right() - left(), top() - bottom()};
  for (const auto& fish : fish_->live()) {
    if (fish->checkValid() && fish->life > kValuable && screen.contains(fish->position())) return fish.get();
  }
  return nullptr;
}
