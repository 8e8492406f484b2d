#pragma once

#include <cstdint>

#include "ui/SoonDialog.h"

// All events that are open now, each on a page of its own.
class HolidayActiveLayer : public SoonDialog {
 public:
  static HolidayActiveLayer* create() { return engine::make<HolidayActiveLayer>(); }
  void SetUserScore(int64_t) {}
  void SetShowDex(int) {}  // the event to begin with
};
