#pragma once

#include <vector>

#include "server/sea/FishConfInfo.h"
#include "ui/Dialog.h"

// Every fish of the room, from the dearest to the smallest, and how many times the shot it pays.
class FishHelpIcon : public Dialog {
 public:
  static FishHelpIcon* create() { return engine::make<FishHelpIcon>(); }
  FishHelpIcon() : Dialog("FishHelpIcon.json") {}

 private:
  void fill() override;
  void fillCell(engine::Widget* cell, int place);

  std::vector<FishSpace::SingleFishInfo> fish_;
};
