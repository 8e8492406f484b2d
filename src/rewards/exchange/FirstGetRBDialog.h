#pragma once

#include "ui/Dialog.h"

// For who has caught his first fish with points: what they are for, and the task that begins.
class FirstGetRBDialog : public Dialog {
 public:
  static FirstGetRBDialog* create() { return engine::make<FirstGetRBDialog>(); }
  FirstGetRBDialog() : Dialog("FirstGetRBLayer1.json") { closeBy("Button_12"); }
  void SetShowDex(int) {}
};
