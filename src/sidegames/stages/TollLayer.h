#pragma once

#include "ui/StudioLayer.h"

// The windows into the seas of the twenty stages, a strip across the dice board. An open one shows the fish
// that the stage asks for, and a tap leads into that sea.
class TollLayer : public Fruit::StudioLayer {
 public:
  static TollLayer* create() { return engine::make<TollLayer>(); }
  TollLayer();

 private:
  void fill() override;
  void UpdateScollView();
  void CreateLockCell(engine::Widget* cell, int number);
  void onTollOpen(int stage);
  void scrollTo(int stage);
  void chooseStage(int number);
  void openPrizes();
};
