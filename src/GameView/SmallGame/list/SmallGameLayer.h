#pragma once

#include "ui/StudioLayer.h"

// The lobby's page with the mini-games that are open now.
class SmallGameLayer : public Fruit::StudioLayer {
 public:
  static SmallGameLayer* create() { return engine::make<SmallGameLayer>(); }
  SmallGameLayer();

 private:
  void fill() override;
  // Opens the game, if the player has the gold for it and the network time is known.
  void choose(int game);
  void leaveFor();
};
