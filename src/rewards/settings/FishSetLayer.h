#pragma once

#include "ui/Dialog.h"

// The settings: music and effects, on or off. They change at once and are kept.
class FishSetLayer : public Dialog {
 public:
  static FishSetLayer* create() { return engine::make<FishSetLayer>(); }
  static void registerWords();
  FishSetLayer();

  enum SetType { kLobby = 0, kRoom = 1 };
  // A SetType: the lobby and the rooms have different music.
  void SetSetType(int type) { type_ = type; }

 private:
  void fill() override;
  // A checked box means that music or effects are off.
  void switchMusic(bool off);
  void switchSound(bool off);

  int type_ = kLobby;
};
