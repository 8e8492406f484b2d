#pragma once

#include "ui/scene/BaseViewLayer.h"

// The moving pattern of sunlight over the sea.
class RippleLayer : public BaseViewLayer {
 public:
  static RippleLayer* create(GameScene* scene);
  void enter() override;

 private:
  explicit RippleLayer(GameScene* scene) : BaseViewLayer(scene) {}
};
