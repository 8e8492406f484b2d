#pragma once

#include "ui/SoonDialog.h"

// What purchases of these days bring on top.
class ActivityRewardLayer : public SoonDialog {
 public:
  static ActivityRewardLayer* create() { return engine::make<ActivityRewardLayer>(); }
};
