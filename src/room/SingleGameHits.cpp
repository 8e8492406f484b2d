// What the bombs, submarines and skills of the room hit, and which fish one can lock.

#include <cmath>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "engine/scene/Label.h"
#include "progression/bag/SkillPropHelper.h"
#include "room/SingleGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/skills/NewSkillLayer.h"
#include "room/skills/SkillSprite.h"
#include "room/skills/SubmarineLayer.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr float kSkillPace = 0.1f;  // s between two strikes of the new skill
constexpr int kMissText = 3008;
constexpr int kBoxBombShot = 0xFFFF;

}  // namespace

void SingleGameLayer::collision(float dt) {
  SeaRoom::collision(dt);
  for (const Sprite* circle : submarine_->circles()) checkSubmarine(*circle);
  skillTime_ += dt;
  if (skillTime_ >= kSkillPace) {
    skillTime_ = std::fmod(skillTime_, kSkillPace);
    for (const SkillSprite* shot : newSkill_->shots()) checkSkill(*shot);
  }
  if (!bombs_.empty()) checkBombs();
}

void SingleGameLayer::checkSubmarine(const Sprite& circle) {
  if (!submarine_->getValid()) return;
  checkFish(circle, true);
  if (hits().empty()) return;
  SubmarineRecord record;
  record.level = submarine_->getSkillLevel();
  record.cannon = submarine_->getShootCannon();
  record.budget = submarine_->getMaxScore();
  record.used = submarine_->getHaveScore();
  sendHits(GameRequest::SubmarineImpact, record);
}

void SingleGameLayer::checkSkill(const SkillSprite& shot) {
  checkFish(shot, true);
  if (hits().empty()) return;
  for (FishSprite* fish : hits()) {
    Label* miss = GameTools::createWords(kMissText, 32, {190, 208, 222}, 140);
    miss->setPosition(fish->position());
    miss->run(sequence({spawn({moveBy(0.5f, {0, 20}), engine::fadeOut(0.5f)}), engine::removeSelf()}));
    newSkill_->add(miss);
    fish_->bulletHit(fish);
  }
  SkillImpactRecord record;
  record.skill = shot.getId();
  record.cannon = shot.getCannon();
  sendHits(GameRequest::SkillImpact, record);
}

// A box bomb pays even where there is no fish. Only now is it taken from the bag.
void SingleGameLayer::checkBombs() {
  std::vector<Ref<Sprite>> bombs = std::exchange(bombs_, {});
  for (const auto& bomb : bombs) {
    checkFish(*bomb, true);
    bomb->removeFromParent();
    SkillPropHelper::share()->UseProp(prop::kFirstBoxBomb + bomb->tag());
    notice::UpdateBoxBombCount.post();
    sendGameMsgImpact(g_GlobalUnits.chair, kBoxBombShot,
                      static_cast<uint8_t>(ImpactKind::FirstBoxBomb + bomb->tag()));
  }
}

FishSprite* SingleGameLayer::findLockFish(Vec2 point) {
  constexpr int kLeastLocked = 10;  // smaller fish are not worth a lock
  FishSprite* found = nullptr;
  for (const auto& fish : fish_->live()) {
    if (fish->checkValid() && fish->life >= kLeastLocked && fish->isWithin(point, 1)) found = fish.get();
  }
  return found;
}

FishSprite* SingleGameLayer::findLockFish(int mainId, int subId) {
  constexpr int kValuable = 14;  // fish above this multiple
  Rect screen = {left(), bottom(), right() - left(), top() - bottom()};
  FishSprite* same = fish_->findFish(mainId, subId);
  if (same && same->checkValid() && (screen.contains(same->position()) || !same->isOnWayOut())) return same;
  for (const auto& fish : fish_->live()) {
    if (fish->checkValid() && fish->life > kValuable && screen.contains(fish->position())) return fish.get();
  }
  return nullptr;
}
