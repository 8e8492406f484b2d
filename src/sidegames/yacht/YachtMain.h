#pragma once

#include "ui/SoonPage.h"

// The yachts and their trips.
class YachtMain : public SoonPage {
 public:
  static YachtMain* create() { return engine::make<YachtMain>(); }
  void SetEnter(int) {}  // 0 = from the lobby, 1 = from a room
};
