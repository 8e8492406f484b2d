#pragma once

#include "ui/SoonDialog.h"

// A new player's tasks.
class NewPlayTask : public SoonDialog {
 public:
  static NewPlayTask* create() { return engine::make<NewPlayTask>(); }
};
