#include "room/shots/FishBulletSprite.h"

#include <algorithm>
#include <cmath>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "room/fish/FishSprite.h"
#include "room/skills/LockFish.h"
#include "server/sea/VectorHelper.h"
#include "ui/GameHelper.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr float kSpeed = 1000;     // points a second
constexpr float kMuzzle = 70;      // points from the cannon's place
constexpr float kTurnSpeed = 900;  // degrees a second
constexpr float kDegrees = 180 / VectorHelper::kPi;

Vec2 heading(float angle) {
  return {std::sin(angle), std::cos(angle)};
}

}  // namespace

FishBulletSprite* FishBulletSprite::create() {
  return make<FishBulletSprite>();
}

void FishBulletSprite::shoot(Vec2 from, float angle, int look, const LockFish* lock) {
  auto value = static_cast<uint16_t>(cannon);
  auto frame = static_cast<uint8_t>(look);
  setPicture(GameHelper::GetBulletImgName(value, frame, doubled));
  stopAllActions();
  if (FrameAnimation* flight =
          GameTools::GetAnimationByName(GameHelper::GetBulletAniName(value, frame, doubled)))
    run(forever(animate(flight)));
  setAngle(angle);
  setPosition(from + heading(angle) * kMuzzle);
  lock_ = chair == g_GlobalUnits.chair ? lock : nullptr;
  SetBulletLock();
}

void FishBulletSprite::setAngle(float angle) {
  angle_ = angle;
  setRotation(angle * kDegrees);
}

void FishBulletSprite::fly(float dt) {
  float way = kSpeed * dt;
  if (homing_ && followLock(dt)) return setPosition(position() + heading(angle_) * way);
  rebound(way);
}

// Moves the bullet straight on, and bounces it off each edge of the screen that it meets.
void FishBulletSprite::rebound(float way) {
  constexpr int kMostEdges = 4;  // in a frame
  for (int i = 0; i < kMostEdges; ++i) {
    Vec2 edge = VectorHelper::GetBorderPoint(position(), angle_);
    float toEdge = distance(position(), edge);
    if (!std::isfinite(toEdge) || way < toEdge) break;
    way -= toEdge;
    setPosition(edge);
    float back = angle_;
    VectorHelper::rebound(edge, back);
    setAngle(back);
  }
  Vec2 next = position() + heading(angle_) * way;
  setPosition({std::clamp(next.x, 0.0f, kDesignWidth), std::clamp(next.y, 0.0f, kDesignHeight)});
}

// Turns towards the fish, the short way round. False when there is none to follow any more.
bool FishBulletSprite::followLock(float dt) {
  const FishSprite* fish = lock_->getLockFishSprite();
  if (!fish) {
    homing_ = false;
    return false;
  }
  Vec2 way = fish->position() - position();
  float turn = std::remainder(std::atan2(way.x, way.y) - angle_, VectorHelper::kTwoPi);
  float most = kTurnSpeed / kDegrees * dt;
  float angle =
      std::fmod(angle_ + std::clamp(turn, -most, most) + VectorHelper::kTwoPi, VectorHelper::kTwoPi);
  setAngle(angle);
  return true;
}
