#include "room/fish/BossPot.h"

#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "progression/vip/VipLevelHelper.h"
#include "room/fish/FishSprite.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

BossPot::BossPot(FishSprite* boss) : boss_(boss) {
  Sprite* coins = Sprite::create("Icon_GameView_Score.png");
  coins->setAnchor({1, 0.5f});
  add(coins);
  gold_ = NumberHelper::createNumberLabel(0, "Num_GameView_TaskOver_Score.png");
  if (gold_) {
    gold_->setAnchor({0, 0.5f});
    gold_->setPosition({6, 0});
    add(gold_);
  }
  notice::AddBossScore.listen({this, &BossPot::showGold});
}

void BossPot::enter() {
  Node::enter();
  showGold();
  follow(0);
  Scheduler::every({this, &BossPot::follow});
}

void BossPot::showGold() {
  int gold = VipLevelHelper::share()->GetBossScore();
  setVisible(gold > 0);
  if (gold_) gold_->setText(std::to_string(gold));
}

void BossPot::follow(float) {
  constexpr float kAbove = 90;
  if (!boss_ || !boss_->parent() || !boss_->checkValid()) return removeFromParent();
  setPosition(boss_->position() + Vec2{0, kAbove});
}
