#pragma once

#include "ui/Dialog.h"

// Whether an hourglass shall bring a yacht home earlier.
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
