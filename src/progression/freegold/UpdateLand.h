#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/StudioLayer.h"

struct VersionGiftAnswer;

// Gold and skills for a player who has updated to the newest version of the game, once for each version.
class UpdateLand : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  static UpdateLand* create() { return engine::make<UpdateLand>(); }
  UpdateLand();

 private:
  void fill() override { updateUI(); }
  void updateUI();
  void GetPrize();
  void given(const VersionGiftAnswer& gift);
};
