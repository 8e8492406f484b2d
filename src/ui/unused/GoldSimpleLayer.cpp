#include "ui/unused/GoldSimpleLayer.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Sprite.h"
#include "ui/GameTools.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr float kPace = 0.08f;  // s from one to the next
constexpr float kRise = 0.29f;  // s
constexpr float kSpeed = 600;   // points a second

}  // namespace

void GoldSimpleLayer::init(bool pearls, int count, Vec2 from, Vec2 to) {
  pearls_ = pearls;
  waiting_ = count;
  from_ = from;
  to_ = to;
  arrived_ = false;
}

void GoldSimpleLayer::initGold(int coins, Vec2 from, Vec2 to) {
  init(false, coins, from, to);
}

void GoldSimpleLayer::initPearl(int pearls, Vec2 from, Vec2 to) {
  init(true, pearls, from, to);
}

void GoldSimpleLayer::enter() {
  Node::enter();
  Scheduler::every({this, &GoldSimpleLayer::updateGold}, kPace);
}

void GoldSimpleLayer::updateGold(float) {
  if (waiting_ == 0) return;
  --waiting_;
  ++flying_;
  Vec2 up = {10, 110};
  if (!pearls_) {
    auto aside = static_cast<float>(Random::below(10));
    up = {Random::below(2) == 0 ? aside : -aside, 110 + static_cast<float>(Random::below(10))};
  }
  Sprite* coin = Sprite::create(pearls_ ? "GemFrame_1.png" : "GoldFrame_1.png");
  coin->setPosition(from_);
  coin->setOpacity(0);
  coin->run(forever(animate(GameTools::GetAnimationByName(pearls_ ? "AniGem" : "AniGold"))));
  coin->run(sequence({spawn({easeOut(moveBy(kRise, up), 3), fadeIn(0.2f)}), easeIn(moveTo(kRise, from_), 3),
                      moveTo(distance(from_, to_) / kSpeed, to_), call({this, &GoldSimpleLayer::flyFinish}),
                      removeSelf()}));
  add(coin);
}

void GoldSimpleLayer::flyFinish() {
  --flying_;
  if (!std::exchange(arrived_, true)) {
    if (callback_) callback_->goldArrived();
    if (score_ != 0) GameScoreProxy::share()->addScore(pearls_ ? kPearls : kSeatScore, score_);
  }
  if (waiting_ + flying_ > 0) return;
  if (callback_) callback_->allGoldArrived();
  finished_();
  removeFromParent();
}
