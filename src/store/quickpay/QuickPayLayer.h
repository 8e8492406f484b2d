#pragma once

#include <cstdint>

#include "ui/SoonDialog.h"

// The offer to a player who runs dry. Until it can be made, relief comes or the cannon gets cheaper.
class QuickPayLayer : public SoonDialog {
 public:
  static QuickPayLayer* create() { return engine::make<QuickPayLayer>(); }
  QuickPayLayer() : SoonDialog(false) {}
  void SetOpenStatus(uint8_t) {}
  void SetPayScoreType(int) {}
  void SetFreeTime(int) {}  // s until the next relief

 private:
  void closed() override;
};
