#pragma once

#include "engine/scene/Particles.h"
#include "ui/scene/BaseViewLayer.h"

class FishCallback;

// The tide between two stages: it sweeps from right to left, and no fish stays behind its front.
class TideLayer : public BaseViewLayer {
 public:
  // The layer calls the room's tideOver() when the tide has passed. It stays until the sea has filled again,
  // and then removes itself.
  static TideLayer* create(GameScene* scene, FishCallback* room);

  // isNear(): a tide is announced or under way in the room on the screen. isSeaEmpty(): it sweeps the sea, or
  // has left it empty, so skills and props would be wasted.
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
