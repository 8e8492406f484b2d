#pragma once

#include "ui/Dialog.h"

// Shows the reward for a stage's finished task, and leads back to the dice board.
class TollLayerFinish : public Dialog {
 public:
  static TollLayerFinish* create() { return engine::make<TollLayerFinish>(); }
  TollLayerFinish() : Dialog("TollLayerFinish.json") { closeBy("Btn_TollPrize", &TollLayerFinish::take); }
  void SetTollDex(int stage) { stage_ = stage; }

 private:
  void fill() override;
  void take();
  void GetPrize();

  int stage_ = 11;
};
