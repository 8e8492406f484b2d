#pragma once

#include "ui/SoonPage.h"

// The list of the small games.
class SmallGameLayer : public SoonPage {
 public:
  static SmallGameLayer* create() { return engine::make<SmallGameLayer>(); }
};
