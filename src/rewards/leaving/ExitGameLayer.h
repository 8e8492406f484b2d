#pragma once

#include "ui/SoonDialog.h"

// Whether the player really wants to leave the room. Until it can ask, he does.
class ExitGameLayer : public SoonDialog {
 public:
  static ExitGameLayer* create() { return engine::make<ExitGameLayer>(); }
  ExitGameLayer() : SoonDialog(false) {}
  void SetRewardTime(int) {}  // s until the next gold bag

 private:
  void closed() override;
};
