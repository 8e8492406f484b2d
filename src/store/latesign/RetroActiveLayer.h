#pragma once

#include "ui/SoonDialog.h"

// Signing in for a day that was missed.
class RetroActiveLayer : public SoonDialog {
 public:
  static RetroActiveLayer* create() { return engine::make<RetroActiveLayer>(); }
};
