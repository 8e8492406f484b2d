#pragma once

#include "ui/SoonDialog.h"

// The timed gold bags of the day.
class TimeRewards : public SoonDialog {
 public:
  static TimeRewards* create() { return engine::make<TimeRewards>(); }
  void SetRemainTime(int) {}  // s until the next bag
};
