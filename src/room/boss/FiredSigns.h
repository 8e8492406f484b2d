#pragma once

#include <deque>

#include "engine/ui/ImageView.h"
#include "sidegames/boss/BossPlan.h"

// Shows the last four matches, the oldest on top: each with its sign and the number of signs in it.
class FiredSigns {
 public:
  explicit FiredSigns(engine::Widget* well) : well_(well) {}

  void add(const BossGameShootInfo& match);

 private:
  engine::Widget* well_;
  std::deque<engine::Ref<engine::ImageView>> entries_;
};
