// Nothing in the game calls this: a stack of coins that is laid coin by coin, and skill buttons that move or
// say something.
#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "room/coins/GoldSuperposition.h"
#include "room/display/news/GameTips.h"
#include "room/skills/Skill.h"

using namespace engine;

void GoldSuperposition::addSingle() {
  if (laid_ == coins_) return toTop();
  if (laid_ == 0) {
    removeByTag(kCoins);
    removeByTag(kSparkle);
  }
  constexpr float kAppears = 0.05f;  // s
  Sprite* coin = Sprite::create("SuperFrame_1.png");
  float up = height_ * static_cast<float>(laid_++) / static_cast<float>(coins_);
  coin->setPosition(position_ + Vec2{0, up});
  coin->setOpacity(0);
  coin->run(sequence({fadeIn(kAppears), call({this, &GoldSuperposition::addSingle})}));
  add(coin, 0, kCoins);
}

void Skill::updateBasePoint(Vec2 point) {
  base_ = point;
  removeAll();
  running_ = false;
  addButton();
}

void Skill::AddSkillTip(Vec2 point, const std::string& text) {
  GameTips::tell(this, kTip, point, text);
}
