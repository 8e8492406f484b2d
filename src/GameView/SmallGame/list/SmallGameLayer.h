#pragma once

#include "ui/StudioLayer.h"

// The lobby's page with the mini-games that are open now.
class SmallGameLayer : public Fruit::StudioLayer {
 public:
  static SmallGameLayer* create() { return engine::make<SmallGameLayer>(); }
  SmallGameLayer();

 private:
  void fill() override;
  // The game needs some gold, and the network time.
  void choose(int game);
  void leaveFor();
};
