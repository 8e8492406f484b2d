#pragma once

#include "room/FactoryLayer.h"
#include "room/shots/FishBulletSprite.h"

// All bullets on their way, of every seat.
class BulletLayer : public FactoryLayer<FishBulletSprite> {
 public:
  static BulletLayer* create(GameScene* scene);

  void fire(uint16_t chair, engine::Vec2 from, float angle, uint16_t shotId, uint16_t cannon, bool doubled,
            const LockFish* lock);
  FishBulletSprite* findBullet(uint16_t shotId) const;

  // The player's bullets turn to the fish that he has locked on. When it is gone, they fly straight on.
  void LockFishStart();
  void LockFishDead();

  void enter() override;

 private:
  explicit BulletLayer(GameScene* scene) : FactoryLayer(scene) {}
  static int lookOf(uint16_t chair);
  void fly(float dt);
  void allowSound(float) { soundReady_ = true; }

  bool soundReady_ = true;
};
