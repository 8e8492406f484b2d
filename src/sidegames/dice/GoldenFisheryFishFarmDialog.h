#pragma once

#include "ui/Dialog.h"

// The fish farm of the dice board: what each fish pays today.
class GoldenFisheryFishFarmDialog : public Dialog {
 public:
  static GoldenFisheryFishFarmDialog* create() { return engine::make<GoldenFisheryFishFarmDialog>(); }
  GoldenFisheryFishFarmDialog();

 private:
  void fill() override { updateFishInfo(); }
  void updateFishInfo();
  void fillRow(engine::Widget* row, int number);
  void collect(int number);
  void collectAll();
  void release(int number);
  void showGold(int gold);
};

// How the dice board works.
class GoldenFisheryExplain : public Dialog {
 public:
  static GoldenFisheryExplain* create() { return engine::make<GoldenFisheryExplain>(); }
  GoldenFisheryExplain() : Dialog("GoldenFisheryExplain.json") {}
};
