#include "room/coins/GoldSuperposition.h"

#include <algorithm>
#include <cmath>

#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Sprite.h"
#include "ui/GameTools.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr float kCoinTime = 0.035f;  // s for each coin
constexpr float kMoveTime = 0.2f;
constexpr float kStep = 30;  // points
constexpr const char* kDigits[] = {"Singlewin0.png", "Singlewin1.png"};
constexpr float kNearest = 350;  // points from the middle of the screen

}  // namespace

GoldSuperposition::GoldSuperposition(int side, int coins, int value, Vec2 position)
    : step_(side == 0 ? kStep : -kStep),
      value_(value),
      position_(position),
      coins_(std::clamp(coins, 1, kMostCoins)) {
  digits_ = kDigits[m_bColor ? 0 : 1];
  m_bColor = !m_bColor;
  float share = static_cast<float>(coins_) / kMostCoins;
  float seconds = static_cast<float>(coins_) * kCoinTime;

  Progress* stack = Progress::create("super_coin.png");
  stack->setKind(Progress::Kind::Bar);
  stack->setMidpoint({0, 0});
  stack->setChangeRate({0, 1});
  stack->setAnchor({0.5f, 0});
  stack->setPosition(position);
  stack->run(progressTo(seconds, share * 100));
  add(stack, 0, kCoins);
  height_ = share * stack->size().height;

  // The coin that falls on top rides up with the stack.
  Sprite* top = Sprite::create("SuperFrame_1.png");
  top->setPosition(position);
  top->run(forever(animate(GameTools::GetAnimationByName("SuperAnim"))));
  top->run(sequence({moveBy(seconds, {0, height_}), call({this, &GoldSuperposition::toTop})}));
  add(top, 0, kSparkle);
}

GoldSuperposition* GoldSuperposition::create(Node* owner, int side, int coins, int value, Vec2 position) {
  auto* stack = new GoldSuperposition(side, coins, value, position);
  m_vcGold.push_back(stack);
  owner->add(stack, -stack->coins_);  // a low one stands before a high one: no coin hides a value
  return stack;
}

void GoldSuperposition::toTop() {
  removeByTag(kSparkle);
  DigitLabel* value = NumberHelper::createNumberLabel(value_, digits_);
  if (!value) return;
  value->setAnchor({0.5f, 0.5f});
  value->setPosition({position_.x, freeHeight(value->size())});  // where the row is moving to
  add(value, 1, kValue);
}

// The height of the stack's value: right above its coins or, if the values of other stacks are in the way,
// above those.
float GoldSuperposition::freeHeight(const Size& size) const {
  float y = position_.y + height_ + size.height / 2;
  for (bool isFree = false; !isFree;) {
    isFree = true;
    for (const GoldSuperposition* other : m_vcGold) {
      const Node* value = other->child(kValue);
      if (!value || std::abs(other->position_.x - position_.x) >= (value->size().width + size.width) / 2 ||
          std::abs(value->position().y - y) >= size.height)
        continue;
      y = value->position().y + size.height + 1;
      isFree = false;
    }
  }
  return y;
}

void GoldSuperposition::moveAll() {
  std::erase_if(m_vcGold, [](GoldSuperposition* stack) { return !stack->move(); });
}

bool GoldSuperposition::move() {
  bool stays = std::abs(kDesignWidth / 2 - position_.x) >= kNearest;
  position_.x += step_;
  for (const auto& part : children()) {
    part->run(moveBy(kMoveTime, {step_, 0}));
    if (!stays) part->run(fadeOut(kMoveTime));
  }
  if (!stays) run(sequence({delay(kMoveTime), removeSelf()}));
  return stays;
}

Vec2 GoldSuperposition::GetLastPosition() {
  if (m_vcGold.empty()) return {};
  const GoldSuperposition* last = m_vcGold.back();
  return last->position_ - Vec2{last->step_, 0};
}

void GoldSuperposition::leave() {
  std::erase(m_vcGold, this);
  Layer::leave();
}
