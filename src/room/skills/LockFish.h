#pragma once

#include "ui/scene/SubLayer.h"

class FishSprite;
class GunLayer;

// The lock: marks turn on one fish, dots lead to it from the player's seat, and his cannon fires at it by
// itself, as long as it lives and can be seen.
class LockFish : public SubLayer {
 public:
  static LockFish* create() { return new LockFish; }
  void setGunLayer(GunLayer* guns) { guns_ = guns; }

  void lockFish(FishSprite* fish, uint16_t chair);
  void lockRelease();
  // Null when nothing is locked.
  FishSprite* getLockFishSprite() const { return fish_; }
  // The skill begins: the marks come down on that point.
  void StartlockAni(engine::Vec2 point);

  void enter() override;

 private:
  enum Tag { kMarks, kDots };
  static constexpr int kMostDots = 24;

  void lock(engine::Vec2 point);
  bool checkLockRelease();
  void autoLock(float dt);
  engine::Node* createMarks(float seconds);
  void CallStartlockAniFnish();

  GunLayer* guns_ = nullptr;
  FishSprite* fish_ = nullptr;
  float gathered_ = 0;  // s towards the next shot
};
