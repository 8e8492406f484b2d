#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/Dialog.h"

// What the stages whose task is done give today.
class TollLayerPrize : public Dialog {
 public:
  static TollLayerPrize* create() { return engine::make<TollLayerPrize>(); }
  TollLayerPrize();

 private:
  void fill() override;
  void fillPrize(engine::Widget* place, int number);
  void claim();

  SeaPrizes prizes_;
};
