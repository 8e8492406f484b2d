#pragma once

#include "progression/tasks/OneTaskInfo.h"
#include "ui/SoonDialog.h"

// The three catch tasks of the day, and the box of gold behind them.
class EveryTaskLayer : public SoonDialog {
 public:
  static EveryTaskLayer* create() { return engine::make<EveryTaskLayer>(); }
  void UpdateEveryTask(const OneTaskInfo*, int, int) {}  // three tasks, and what the box holds
};
