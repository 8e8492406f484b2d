#pragma once

#include "ui/SoonDialog.h"

// The game's news. There are none yet.
class NewInformationLayer : public SoonDialog {
 public:
  static NewInformationLayer* create(bool isAskedFor = true) { return new NewInformationLayer(isAskedFor); }
  explicit NewInformationLayer(bool isAskedFor) : SoonDialog(isAskedFor) {}
  void SetEnter(int) {}  // how the player came here
};
