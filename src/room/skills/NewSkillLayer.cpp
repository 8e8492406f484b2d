#include "room/skills/NewSkillLayer.h"

#include "engine/base/Random.h"
#include "room/sea/TideLayer.h"
#include "room/skills/SkillSprite.h"
#include "server/messages/FishCallback.h"
#include "server/sea/VectorHelper.h"

using namespace engine;

namespace {

constexpr float kBetweenShots = VectorHelper::kPi / 8;

}  // namespace

void NewSkillLayer::enter() {
  Layer::enter();
  setTouchEnabled(true);
}

void NewSkillLayer::readyUseSkill(int cannon) {
  cannon_ = cannon;
  ready_ = true;
}

// The skill stays loaded while a tide leaves the sea empty, and when a quick series of taps goes on after a
// window has closed.
bool NewSkillLayer::touchBegan(const Touch& touch) {
  if (!ready_ || !Touches::mayPress(touch) || TideLayer::isSeaEmpty()) return false;
  ready_ = false;
  Vec2 way = touch.position - base_;
  float angle = VectorHelper::angel(way, {0, 1});
  room_->userNewSkill(base_, way.x < 0 ? VectorHelper::kTwoPi - angle : angle, cannon_);
  return true;
}

void NewSkillLayer::createSkill(Vec2 from, float angle) {
  for (int side = -1; side <= 1; ++side) {
    SkillSprite* shot = SkillSprite::create(this, cannon_);
    shot->setPosition(from);
    shots_.push_back(shot);
    add(shot);
    shot->shoot(angle + static_cast<float>(side) * kBetweenShots,
                static_cast<float>(Random::next()) / 2147483648.0f);
  }
}

void NewSkillLayer::removeSkill(SkillSprite* shot) {
  std::erase(shots_, shot);
}
