#include "room/skills/SkillSprite.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "room/skills/NewSkillLayer.h"
#include "server/sea/VectorHelper.h"

using namespace engine;

namespace {

constexpr float kSpeed = 100;  // points a second

}  // namespace

SkillSprite* SkillSprite::create(NewSkillLayer* layer, int cannon) {
  auto* shot = new SkillSprite;
  shot->init(Pictures::findOrPlaceholder("NewSkill_1.png"));
  shot->layer_ = layer;
  shot->cannon_ = cannon;
  return shot;
}

SkillSprite::SkillSprite() = default;

void SkillSprite::shoot(float angle, float wait) {
  setRotation(static_cast<float>(Random::below(360)));
  run(forever(rotateBy(0.5f, 360)));
  Vec2 edge = VectorHelper::GetBorderPoint(position(), angle);
  run(sequence({delay(wait), moveTo(distance(position(), edge) / kSpeed, edge), removeSelf()}));
}

void SkillSprite::leave() {
  layer_->removeSkill(this);
  Sprite::leave();
}
