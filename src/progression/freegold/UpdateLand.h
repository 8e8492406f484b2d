#pragma once

#include "ui/StudioLayer.h"

// Gold and skills for whoever has taken the newest version of the game, once for each.
class UpdateLand : public Fruit::StudioLayer {
 public:
  static UpdateLand* create() { return engine::make<UpdateLand>(); }
  UpdateLand() : StudioLayer("UpdateLand.json") { on("Btn_GetPrize", &UpdateLand::GetPrize); }

 private:
  void fill() override { updateUI(); }
  void updateUI();
  void GetPrize();
};
