#include "room/fish/FishSprite.h"

#include <algorithm>
#include <cmath>

#include "engine/action/Action.h"
#include "room/fish/CardinalRotation.h"
#include "server/sea/VectorHelper.h"
#include "ui/GameTools.h"

using namespace engine;
using FishSpace::CollisionPoint;
using FishSpace::FishBase;
using FishSpace::TrackPoint;

namespace {

constexpr float kSecondsPerPoint = 0.025f;
constexpr float kFade = 0.5f;   // s, at both ends of the way
constexpr float kDeath = 2.0f;  // s
constexpr int kHitTag = 16;
constexpr Color kHit = {255, 140, 140};
constexpr Color kDying = {255, 90, 90};
constexpr uint8_t kShadowOpacity = 100;
constexpr int kFirstMirroredTrack = 500;  // of each thousand; from here on tracks lead to the left

}  // namespace

// The way of a fish and the movement of its fins in one, made once and used again: a full sea allocates
// nothing while it swims.
class FishSprite::Swim : public CardinalRotation {
 public:
  explicit Swim(FishSprite* fish) : fish_(fish) {}

  bool begin(FrameAnimation* animation) {
    animation_ = animation;
    seconds_ = 0;
    FishSpace::FishTrack& track = fish_->track;
    const TrackPoint* point = track.GetNextTrackPoint(true);
    for (; point && fish_->skipPoints > 0; --fish_->skipPoints) point = track.GetNextTrackPoint(false);
    if (!point) return false;
    Vec2 offset = {static_cast<float>(fish_->offsetX), static_cast<float>(fish_->offsetY)};
    size_t left = static_cast<size_t>(track.GetTrackPointSize() - track.cursor());
    return init({point, left}, offset, kSecondsPerPoint, fish_->turns());
  }

  float advance(float dt) override {
    if (fish_->paused_) return kGoesOn;
    seconds_ += dt;
    return CardinalRotation::advance(dt);
  }

  void update(float progress) override {
    CardinalRotation::update(progress);
    showFrame();
    if (fish_->fades()) {
      float share = std::clamp(std::min(seconds_, secondsLeft()) / kFade, 0.0f, 1.0f);
      fish_->setOpacity(static_cast<uint8_t>(255 * share));
    }
    if (progress >= 1) fish_->status = FishBase::kSwumOver;
  }

  float secondsLeft() const { return duration() - seconds_; }

  void showFrame() {
    size_t frame = static_cast<size_t>(seconds_ / animation_->delay) % animation_->frames.size();
    Picture* picture = animation_->frames[frame].get();
    if (picture != fish_->picture()) fish_->setPicture(picture);
  }

 private:
  FishSprite* fish_;
  Ref<FrameAnimation> animation_;
  float seconds_ = 0;
};

FishSprite* FishSprite::create() {
  return new FishSprite;
}

FishSprite::FishSprite() : swim_(new Swim(this)), shadow_(Sprite::create()) {
  shadow_->setColor({0, 0, 0});
}

FishSprite::~FishSprite() = default;

void FishSprite::setFishInfo(const FishBase& model) {
  if (fishInfo != model.fishInfo) frames_ = nullptr;
  static_cast<FishBase&>(*this) = model;
  stopAllActions();
  paused_ = false;
  task_ = nullptr;
  setFlipped(false, false);
  shadow_->setFlipped(false, false);
  setScale(fishScale);
  setOpacity(255);
  resetColor();
}

FrameAnimation* FishSprite::animation() const {
  return GameTools::GetAnimationByName(fishInfo->animName);
}

bool FishSprite::swimming() {
  if (!frames_) frames_ = animation();
  if (!frames_ || !swim_->begin(frames_.get())) {
    status = kBroken;
    return false;
  }
  setPicture(frames_->frames.front().get());
  // Mirrored on the way to the left, so that its belly stays below.
  setFlipped(checkFlip(), false);
  shadow_->setFlipped(checkFlip(), false);
  if (fades()) setOpacity(0);
  run(swim_.get());
  if (fishInfo->animName.empty() && fishInfo->spinRate != 0) {
    run(forever(rotateBy(1, static_cast<float>(fishInfo->spinRate))));
  }
  // So that the fish is in the right place from the first frame on.
  swim_->placeAtStart(this);
  return true;
}

void FishSprite::pauseSwimming(bool pause) {
  paused_ = pause;
  if (!task_) return;
  pause ? task_->pauseTime() : task_->resumeTime();
}

bool FishSprite::isOnWayOut() const {
  return swim_->secondsLeft() < static_cast<float>(track.GetTrackPointSize()) * kSecondsPerPoint / 2;
}

void FishSprite::hitEffer() {
  stopAction(kHitTag);
  setColor(kHit);
  Action* flash = sequence({tintTo(0.4f, {}), call({this, &FishSprite::resetColor})});
  flash->setTag(kHitTag);
  run(flash);
}

void FishSprite::resetColor() {
  setColor({});
}

void FishSprite::SetFishDead() {
  FishBase::SetFishDead();
  pauseSwimming(false);  // its ring has to fade, even if the sea is frozen
  stopAllActions();
  setColor(kDying);
  // The fins beat four times as fast, and the whole fish jerks on the line.
  if (frames_ && frames_->frames.size() > 1) {
    constexpr float kHaste = 4;
    run(forever(animate(FrameAnimation::create(frames_->frames, frames_->delay / kHaste))));
  }
  run(forever(sequence({rotateBy(0.08f, 14), rotateBy(0.16f, -28), rotateBy(0.08f, 14)})));
  run(sequence({easeOut(scaleBy(0.12f, 1.25f), 2), scaleBy(0.2f, 1 / 1.25f)}));
  run(sequence({delay(kDeath / 4), fadeOut(kDeath * 3 / 4), call({this, &FishSprite::deadOver})}));
  if (task_) task_->run(fadeOut(kDeath));
}

void FishSprite::deadOver() {
  status = kDeathOver;
}

const std::vector<CollisionPoint>& FishSprite::GetCurrentPoints() const {
  if (pointsKnown_) return points_;
  points_.resize(collisionPoints.size());
  float turn = rotation() * VectorHelper::kPi / -180 + VectorHelper::kPi;
  for (size_t i = 0; i < points_.size(); ++i) {
    const CollisionPoint& circle = collisionPoints[i];
    Vec2 place =
        VectorHelper::rotationPoint({static_cast<float>(circle.x), static_cast<float>(circle.y)}, turn);
    points_[i] = {static_cast<int32_t>(place.x + position().x), static_cast<int32_t>(place.y + position().y),
                  circle.r};
  }
  pointsKnown_ = true;
  return points_;
}

bool FishSprite::isWithin(Vec2 point, float radius) const {
  for (const CollisionPoint& circle : GetCurrentPoints()) {
    float x = point.x - static_cast<float>(circle.x);
    float y = point.y - static_cast<float>(circle.y);
    float reach = radius + static_cast<float>(circle.r);
    if (x * x + y * y <= reach * reach) return true;
  }
  return false;
}

int FishSprite::getFishZOrder() const {
  return (kind == kOrdinary ? 1000 : 2000) - 10 * fishType;
}

bool FishSprite::checkFlip() const {
  return trackId % 1000 >= kFirstMirroredTrack;
}

void FishSprite::addTask(Sprite* frame) {
  task_ = frame;
  frame->setPosition(position());
  frame->run(forever(rotateBy(2, 180)));
}

// The larger the fish, the nearer it swims to the ground.
Vec2 FishSprite::shadowOffset() const {
  float distance = fishType <= 0 ? 30 : fishType < 25 ? 30 - static_cast<float>(fishType) : 5;
  return {-distance, -distance};
}

void FishSprite::setPosition(Vec2 position) {
  Sprite::setPosition(position);
  pointsKnown_ = false;
  shadow_->setPosition(position + shadowOffset());
  if (task_) task_->setPosition(position);
}

void FishSprite::setRotation(float degrees) {
  Sprite::setRotation(degrees);
  pointsKnown_ = false;
  shadow_->setRotation(degrees);
}

void FishSprite::setScale(float x, float y) {
  Sprite::setScale(x, y);
  shadow_->setScale(x, y);
}

void FishSprite::setOpacity(uint8_t opacity) {
  Sprite::setOpacity(opacity);
  shadow_->setOpacity(static_cast<uint8_t>(opacity * kShadowOpacity / 255));
}

void FishSprite::setPicture(Picture* picture) {
  Sprite::setPicture(picture);
  shadow_->setPicture(picture);
}

// The fish's shadow and ring aren't its children, but lie in the sea beside it.
void FishSprite::leave() {
  shadow_->removeFromParent();
  if (task_) task_->removeFromParent();
  Sprite::leave();
}

TaskSprite* TaskSprite::create() {
  return new TaskSprite;
}

FrameAnimation* TaskSprite::animation() const {
  if (!fishInfo->animName.empty()) return FishSprite::animation();
  // One picture that spins.
  return FrameAnimation::create({Pictures::findOrPlaceholder(fishInfo->framePrefix + ".png")}, 1);
}

bool TaskSprite::turns() const {
  return fishInfo->rotation >= 1;
}
