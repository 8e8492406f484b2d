#pragma once

#include "ui/BaseViewLayer.h"

namespace engine {
class Progress;
}

// How near the player is to the wish dragon's next wish: a bar on the ground that grows with every shot.
class WishDragonBar : public BaseViewLayer {
 public:
  static WishDragonBar* create(GameScene* scene) { return new WishDragonBar(scene); }

 private:
  explicit WishDragonBar(GameScene* scene);
  void showProgress();
  void close();

  engine::Progress* bar_ = nullptr;
};
