#pragma once

#include "ui/SoonDialog.h"

// A stage of the dice board is done.
class TollLayerFinish : public SoonDialog {
 public:
  static TollLayerFinish* create() { return engine::make<TollLayerFinish>(); }
  void SetTollDex(int) {}  // the stage
};
