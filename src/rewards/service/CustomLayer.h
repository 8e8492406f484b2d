#pragma once

#include "ui/SoonDialog.h"

// Customer service.
class CustomLayer : public SoonDialog {
 public:
  static CustomLayer* create();
};
