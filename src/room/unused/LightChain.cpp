#include "room/unused/LightChain.h"

#include <algorithm>
#include <cmath>

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "room/fish/FishSprite.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr float kSpeed = 400;  // points a second
constexpr float kPlainLength = 230;
constexpr float kFade = 0.5f;  // s
constexpr Color kFrozen = {120, 150, 255};
constexpr uint8_t kFrozenOpacity = 200;

}  // namespace

LightChain* LightChain::create() {
  return new LightChain;
}

LightChain::LightChain() : anchor_{offCenterX(0), offBottom(60)} {}

void LightChain::enter() {
  SubLayer::enter();
  Scheduler::every({this, &LightChain::scaleEndPoint});
}

void LightChain::setBindFish(FishSprite* fish, float wait, Vec2 anchor, float distance) {
  fish_ = fish;
  if (!fish) return moveFinish();
  if (distance > 0) anchor_ = anchor;
  length_ = distance;
  run(sequence({delay(wait), call({this, &LightChain::dragFish})}));
}

// The chain reaches as far as its fish.
void LightChain::scaleEndPoint(float) {
  if (!fish_) return;
  if (!chain_) {
    chain_ = Sprite::create("LockLight_1.png");
    chain_->setAnchor({0.5f, 0});
    chain_->setPosition(anchor_);
    if (FrameAnimation* flicker = GameTools::GetAnimationByName("LockLight"))
      chain_->run(forever(animate(flicker)));
    add(chain_);
  }
  Vec2 way = fish_->position() - anchor_;
  float scale = length(way) / std::max(chain_->size().height, 1.0f);
  chain_->setRotation(std::atan2(way.x, way.y) * 57.29578f);
  chain_->setScale(std::min(scale, 1.0f), scale);
}

void LightChain::dragFish() {
  if (!fish_) return;
  fish_->pauseSwimming(true);
  fish_->setOpacity(kFrozenOpacity);
  fish_->run(tintTo(kFade, kFrozen));
  Vec2 way = fish_->position() - anchor_;
  Vec2 target = anchor_ + Vec2{0, kPlainLength};
  if (length_ > 0) {
    length_ += fish_->size().width * fish_->scale() / 2;
    target = anchor_ + way * (length_ / std::max(length(way), 1.0f));
  }
  fish_->run(moveTo(distance(fish_->position(), target) / kSpeed, target));
  run(sequence({delay(distance(fish_->position(), target) / kSpeed), call({this, &LightChain::moveFinish})}));
}

void LightChain::moveFinish() {
  stopAllActions();
  if (!chain_) return removeFromParent();
  chain_->run(engine::fadeOut(kFade));
  run(sequence({delay(kFade), engine::removeSelf()}));
}
