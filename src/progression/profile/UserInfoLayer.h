#pragma once

#include <cstdint>

#include "ui/SoonDialog.h"

// The player's name, head, titles and bag.
class UserInfoLayer : public SoonDialog {
 public:
  static UserInfoLayer* create() { return engine::make<UserInfoLayer>(); }
  void SetUserScore(int64_t) {}
};
