#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window with some gold, which flies to the player's counter
// when he takes it. The caller has to pay the gold first.
class CustomRewardLayer : public Dialog {
 public:
  static CustomRewardLayer* create() { return engine::make<CustomRewardLayer>(); }
  CustomRewardLayer() : Dialog("CustomsReward.json") { on("Btn_GetReward", &CustomRewardLayer::take); }

  void SetReward(int gold);

 private:
  void fill() override;
  void take();
  void ScoreFlyOver() { destroy(); }

  int gold_ = 0;
};
