#pragma once

#include "ui/SubLayer.h"

class FishSprite;
class GunLayer;

// The lock: the player's cannon follows one fish and fires at it by itself. It is not built yet: nothing is
// ever locked.
class LockFish : public SubLayer {
 public:
  static LockFish* create() { return new LockFish; }

  void setGunLayer(GunLayer* guns) { guns_ = guns; }
  void lockFish(FishSprite* /*fish*/, uint16_t /*chair*/) {}
  void lockRelease() {}
  // Null when nothing is locked.
  FishSprite* getLockFishSprite() const { return nullptr; }
  void StartlockAni(engine::Vec2 /*point*/) {}

 private:
  GunLayer* guns_ = nullptr;
};
