#pragma once

#include "ui/SoonDialog.h"

class GameScene;

// The game of taps that a caught card fish opens over the room. Until it is there, the room goes on at once.
class GameOxView : public SoonDialog {
 public:
  static GameOxView* create(GameScene*) { return new GameOxView; }
  GameOxView() : SoonDialog(false) {}

 private:
  void closed() override;
};
