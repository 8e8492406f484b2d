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

  void move();
  // The sea is being swept, or still empty.
  bool isMoving() const { return isRunning() && front_; }
  // Where the front is now.
  float getTidePosition() const;

 private:
  TideLayer(GameScene* scene, FishCallback* room) : BaseViewLayer(scene), room_(room) {}
  void moveFinish();

  FishCallback* room_;
  engine::Ref<engine::Particles> front_;
};
