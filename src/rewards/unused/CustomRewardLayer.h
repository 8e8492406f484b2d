#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for some gold in a window of its own, which flies to the player's
// when he takes it. Who opens it has paid the gold.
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
