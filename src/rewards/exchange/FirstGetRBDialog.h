#pragma once

#include "ui/SoonDialog.h"

// What a red bag is, for who has caught his first.
class FirstGetRBDialog : public SoonDialog {
 public:
  static FirstGetRBDialog* create() { return engine::make<FirstGetRBDialog>(); }
  FirstGetRBDialog() : SoonDialog(false) {}
  void SetShowDex(int) {}
};
