#pragma once

#include "ui/Dialog.h"

// A stage's task is done: the fish pay, and it goes back to the dice board.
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
