#pragma once

#include "ui/Dialog.h"

// The game's news. There are none yet, so the page closes as it opens.
class NewInformationLayer : public Dialog {
 public:
  static NewInformationLayer* create();
  void SetEnter(int) {}  // how the player came here

  void enter() override;
};
