#pragma once

#include "ui/BaseViewLayer.h"

// The lobby, from which all rooms are entered. It is not open yet: it says so, and back returns to the login
// screen.
class PlazaLayer : public BaseViewLayer {
 public:
  static PlazaLayer* create(GameScene* scene);
  // Enters a room, if the player may.
  static void switchToll(bool fromRoom, int room);

  void enter() override;
  void keyPressed(engine::Key key) override;

 private:
  explicit PlazaLayer(GameScene* scene) : BaseViewLayer(scene) {}
};
