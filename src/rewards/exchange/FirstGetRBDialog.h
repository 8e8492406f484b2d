#pragma once

#include "ui/Dialog.h"

// The player has caught his first fish with points: explains what they are for, and the task that begins.
class FirstGetRBDialog : public Dialog {
 public:
  static FirstGetRBDialog* create() { return engine::make<FirstGetRBDialog>(); }
  FirstGetRBDialog() : Dialog("FirstGetRBLayer1.json") { closeBy("Button_12"); }
  void SetShowDex(int) {}
};
