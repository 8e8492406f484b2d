#pragma once

#include <vector>

#include "server/sea/FishConfInfo.h"
#include "ui/Dialog.h"

// Every fish of the room, from the most valuable to the smallest, with the multiple of the shot that it pays.
class FishHelpIcon : public Dialog {
 public:
  static FishHelpIcon* create() { return engine::make<FishHelpIcon>(); }
  FishHelpIcon() : Dialog("FishHelpIcon.json") {}

 private:
  void fill() override;
  void fillCell(engine::Widget* cell, int place);

  std::vector<FishSpace::SingleFishInfo> fish_;
};
