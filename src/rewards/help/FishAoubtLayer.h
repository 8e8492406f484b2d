#pragma once

#include "ui/Dialog.h"

// Help on the login screen: what the game is, and how it is played.
class FishAoubtLayer : public Dialog {
 public:
  static FishAoubtLayer* create() { return engine::make<FishAoubtLayer>(); }
  FishAoubtLayer() : Dialog("GameAbout.json") {}

  enum LayerType { kAbout = 0, kControls = 1 };
  void SetLayerType(int type);

 private:
  void fill() override;

  int type_ = kAbout;
};
