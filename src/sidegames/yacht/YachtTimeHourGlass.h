#pragma once

#include "ui/Dialog.h"

// Asks whether to use an hourglass, so that a yacht is home earlier.
class YachtTimeHourGlass : public Dialog {
 public:
  static YachtTimeHourGlass* create() { return engine::make<YachtTimeHourGlass>(); }
  YachtTimeHourGlass();
  void SetRoomdex(int room) { room_ = room; }

 private:
  void fill() override;
  void use();

  int room_ = 0;
};
