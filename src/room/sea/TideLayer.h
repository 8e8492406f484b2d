#pragma once

#include "engine/scene/Particles.h"
#include "ui/scene/BaseViewLayer.h"

class FishCallback;

// The tide between two stages: it sweeps from right to left, and no fish stays behind its front.
class TideLayer : public BaseViewLayer {
 public:
  // The room hears when the tide has passed; the layer leaves by itself.
  static TideLayer* create(GameScene* scene, FishCallback* room);

  void move();
  bool isMoving() const { return front_ != nullptr; }
  // Where the front is now.
  float getTidePosition() const;

 private:
  TideLayer(GameScene* scene, FishCallback* room) : BaseViewLayer(scene), room_(room) {}
  void moveFinish();

  FishCallback* room_;
  engine::Ref<engine::Particles> front_;
};
