#pragma once

#include "engine/scene/Particles.h"
#include "ui/scene/BaseViewLayer.h"

class FishCallback;

// The tide between two stages: it sweeps from right to left, and no fish stays behind its front.
class TideLayer : public BaseViewLayer {
 public:
  // The room hears when the tide has passed. The layer stays until the sea has filled again, and leaves by
  // itself.
  static TideLayer* create(GameScene* scene, FishCallback* room);

  // Whether one is announced or under way in the room that the player sees, and whether it sweeps the sea, or
  // has left it empty: then nothing is worth using up.
  static bool isNear() { return present(); }
  static bool isSeaEmpty() { return present() && present()->front_; }

  void move();
  // Where the front is now.
  float getTidePosition() const;

 private:
  TideLayer(GameScene* scene, FishCallback* room) : BaseViewLayer(scene), room_(room) {}
  static const TideLayer* present();
  void moveFinish();

  FishCallback* room_;
  engine::Ref<engine::Particles> front_;
};
