#pragma once

#include "ui/Dialog.h"

// The settings: music and effects, on or off. They change at once and are kept.
class FishSetLayer : public Dialog {
 public:
  static FishSetLayer* create() { return engine::make<FishSetLayer>(); }
  static void registerWords();
  FishSetLayer();

  enum SetType { kLobby = 0, kRoom = 1 };
  // Where it is opened: each has music of its own.
  void SetSetType(int type) { type_ = type; }

 private:
  void fill() override;
  // A selected box is a switch that is off.
  void switchMusic(bool off);
  void switchSound(bool off);

  int type_ = kLobby;
};
