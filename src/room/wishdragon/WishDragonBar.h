#pragma once

#include "ui/BaseViewLayer.h"

namespace engine {
class Progress;
}

// How near the player is to the wish dragon's next wish: a bar on the ground that grows with every shot.
class WishDragonBar : public BaseViewLayer {
 public:
  static WishDragonBar* create(GameScene* scene) { return new WishDragonBar(scene); }
  void enter() override;

 private:
  explicit WishDragonBar(GameScene* scene) : BaseViewLayer(scene) {}
  void showProgress(void*);
  void close(void*);

  engine::Progress* bar_ = nullptr;
};
