#pragma once

#include "ui/Dialog.h"

// Customer service. Nobody answers there yet, and it says so.
class CustomLayer : public Dialog {
 public:
  static CustomLayer* create();

  void enter() override;
};
