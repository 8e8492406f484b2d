#pragma once

#include <vector>

#include "engine/ui/ImageView.h"
#include "sidegames/boss/BossPlan.h"

// The column in which the signs of an attack lie. They fall in together and land in the same instant; a match
// blinks and goes, and what lies above closes up.
class SkillColumn {
 public:
  static constexpr float kFall = 0.56f;  // s

  // `well` is the widget that they lie in; it shows nothing outside itself.
  explicit SkillColumn(engine::Widget* well) : well_(well) {}

  // Removes the signs of the last attack, and lets the new ones fall in.
  void deal(const std::vector<int>& signs);
  void fall();
  // The match blinks, and is gone after `seconds`.
  void blinkOut(const BossGameShootInfo& match, float seconds);

  static std::string pictureOf(int skill);

 private:
  engine::Widget* well_;
  std::vector<engine::Ref<engine::ImageView>> signs_;  // from the bottom up; the last ones still wait above
};
