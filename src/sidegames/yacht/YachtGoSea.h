#pragma once

#include "ui/Dialog.h"

// A trip to one of the bays: with which rod, and with which yacht. The simplest rod and the smallest yacht
// that will do are chosen already.
class YachtGoSea : public Dialog {
 public:
  static YachtGoSea* create() { return engine::make<YachtGoSea>(); }
  YachtGoSea();
  void SetGoSeaRoom(int room) { room_ = room; }

 private:
  void fill() override;
  void AutoSetGoSea();
  void UpdateYachtGoSea();
  void choose(int cell);
  void start();

  int room_ = 0;
  int rod_ = -1;
  int yacht_ = -1;
};
