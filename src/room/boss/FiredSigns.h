#pragma once

#include <deque>

#include "engine/ui/ImageView.h"
#include "sidegames/boss/BossPlan.h"

// The last four matches, the oldest on top: their sign, and how many of it matched.
class FiredSigns {
 public:
  explicit FiredSigns(engine::Widget* well) : well_(well) {}

  void add(const BossGameShootInfo& match);

 private:
  engine::Widget* well_;
  std::deque<engine::Ref<engine::ImageView>> entries_;
};
