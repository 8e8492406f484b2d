#pragma once

#include "engine/scene/Sprite.h"
#include "server/cannons/ShotInfo.h"

class LockFish;

// A bullet on its way: straight on, back from every edge of the screen, until it meets a fish. One of the
// player's own follows the fish that he has locked on.
class FishBulletSprite : public engine::Sprite, public FishSpace::ShotInfo {
 public:
  static FishBulletSprite* create();

  // `from` is the cannon's place; the bullet starts at the muzzle. `look` chooses its pictures. Set the shot
  // info first.
  void shoot(engine::Vec2 from, float angle, int look, const LockFish* lock);
  void SetBulletLock() { homing_ = lock_ != nullptr; }
  // From now on the bullet flies straight on.
  void SetLockFishNull() { homing_ = false; }
  void fly(float dt);

  // The direction of its flight: radians, clockwise from up.
  float angle() const { return angle_; }

 private:
  void setAngle(float angle);
  void rebound(float way);
  bool followLock(float dt);

  const LockFish* lock_ = nullptr;
  float angle_ = 0;
  bool homing_ = false;
};
