#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a match that asks the player whether he really wants to leave it.
class MatchExitDialog : public Dialog {
 public:
  static MatchExitDialog* create() { return engine::make<MatchExitDialog>(); }
  MatchExitDialog();

 private:
  void exit();
};
