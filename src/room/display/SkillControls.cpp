// What the display does for the player's skills: their buttons, and the touches that choose a fish to lock or
// a cannon to ban.
#include <algorithm>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Sprite.h"
#include "room/cannon/GunLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/SideButtons.h"
#include "room/fish/FishSprite.h"
#include "room/skills/LockFish.h"
#include "room/skills/NewSkillDialog.h"
#include "room/skills/Skill.h"
#include "room/unused/LightChain.h"
#include "server/messages/FishCallback.h"
#include "ui/GameTools.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

const Vec2 kMiddle = {kDesignWidth / 2, kDesignHeight / 2};

}  // namespace

void UIGameLayer::drawSkills() {
  constexpr float kApart = 70;
  Vec2 place = {offCenterX(-kApart), offBottom(108)};
  for (SkillKind type : {SkillKind::kLock, SkillKind::kFrenzy, SkillKind::kFreeze}) {
    Skill::create(this, sink(), type, place);
    place.x += kApart;
  }
  // The cannon ban slides out with the props.
  if (const Node* props = child(SideButtons::kProps))
    Skill::create(this, sink(), SkillKind::kCannonBan, props->position())->setVisible(false);
}

Skill* UIGameLayer::getSkill(SkillKind type) const {
  return dynamic_cast<Skill*>(child(Skill::kFirstTag + static_cast<int>(type)));
}

void UIGameLayer::restoreLockFish() {
  auto* fish = dynamic_cast<FishSprite*>(room()->findLockFish(lockedMain_, lockedSub_));
  if (!fish) return;
  getLockFish()->lockFish(fish, g_GlobalUnits.chair);
  sink()->LockFish();
}

void UIGameLayer::StartlockAni() {
  auto* fish = dynamic_cast<FishSprite*>(room()->findLockFish(lockedMain_, lockedSub_));
  getLockFish()->StartlockAni(fish ? fish->position() : kMiddle);
}

void UIGameLayer::skillStart(SkillKind skill) {
  setSkillStatus(skill, true);
  if (skill == SkillKind::kAutoFire) guns()->startauto();
  Skill* button = getSkill(skill);
  if (!button) return;
  if (skill != SkillKind::kCannonBan) button->start();
  if (!Skill::SkillFree(skill)) flashAt(button->getBasePoint());
}

// Flashes over a skill's button: one of that skill has been used up.
void UIGameLayer::flashAt(Vec2 place) {
  constexpr float kWait = 1.3f;  // s
  FrameAnimation* shine = GameTools::GetAnimationByName("LevelUpFlash");
  if (!shine) return;
  Sprite* flash = Sprite::create("LevelUpFlash0.png");
  flash->setPosition(place);
  flash->run(sequence({delay(kWait), animate(shine), engine::removeSelf()}));
  add(flash, 2);
}

void UIGameLayer::skillTimeup(SkillKind skill) {
  setSkillStatus(skill, false);
  if (skill == SkillKind::kLock) getLockFish()->lockRelease();
  if (getSkill(skill)) getSkill(skill)->SkillTimeUp();
}

void UIGameLayer::UpdateFreeFlag() {
  for (SkillKind type : kAllSkills) {
    if (getSkill(type)) getSkill(type)->UpdateFreeFlag();
  }
}

void UIGameLayer::openNewSkill() {
  NewSkillDialog::show(this, guns()->GetSelfBasePoint(), getCannon());
}

void UIGameLayer::freeFishCallback(const FishSprite* fish) {
  RoomDisplay::freeFishCallback(fish);
  auto chain = std::find_if(chains_.begin(), chains_.end(),
                            [fish](const auto& each) { return each->getFish() == fish; });
  if (chain == chains_.end()) return;
  (*chain)->setBindFish(nullptr, 0, {}, 0);
  chains_.erase(chain);
}

// Whether the fish hangs on a chain of lightning: never, as long as nothing calls dragFish().
bool UIGameLayer::checkLightFish(const FishSpace::FishBase& fish) const {
  return std::any_of(chains_.begin(), chains_.end(), [&fish](const auto& chain) {
    return chain->getFish()->mainId == fish.mainId && chain->getFish()->subId == fish.subId;
  });
}

// --- Touches ---

// While the lock skill runs, a touch on a fish locks it.
bool UIGameLayer::lockAt(Vec2 point) {
  if (!getSkillStatus(SkillKind::kLock)) return false;
  auto* fish = dynamic_cast<FishSprite*>(room()->findLockFish(point));
  if (!fish) return false;
  getLockFish()->lockFish(fish, g_GlobalUnits.chair);
  sink()->LockFish();
  lockedMain_ = fish->mainId;
  lockedSub_ = fish->subId;
  return true;
}

// While the cannon ban waits for its victim, a touch on another seat's cannon chooses it.
bool UIGameLayer::banAt(Vec2 point) {
  Skill* ban = getSkill(SkillKind::kCannonBan);
  if (!ban || !ban->IsClickSkillStop()) return false;
  for (uint16_t chair = 0; chair < kChairs; ++chair) {
    bool possible =
        chair != g_GlobalUnits.chair && getState(chair) != kEmptySeat && !guns()->GetPlayerJinPao(chair);
    if (!possible || !CheckTouchGun(chair, point)) continue;
    ban->SendSkillStop(chair);
    return true;
  }
  return false;
}
