#pragma once

#include "ui/scene/BaseViewLayer.h"

namespace engine {
class Progress;
}

// How near the player is to the wish dragon's next wish: the dragon passes once, and leaves a bar that grows
// with every shot. When it is full, the wish is asked for.
class WishDragonBar : public BaseViewLayer {
 public:
  static WishDragonBar* create(GameScene* scene) { return new WishDragonBar(scene); }

 private:
  explicit WishDragonBar(GameScene* scene);
  void showProgress();
  void showDragon();
  void ShowWishDragon();
  void close();

  engine::Progress* bar_ = nullptr;
};
