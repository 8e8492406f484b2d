#pragma once

#include <string>
#include <vector>

#include "engine/ui/Widget.h"

// Tips that the game gives while one chooses or waits: "Tips.conf" has them.
std::vector<std::string> readTips();

// The lobby's line of tips that wander by, one after the other.
class NoticeTicker : public engine::Object {
 public:
  // `frame` holds the label "Label_Notice".
  explicit NoticeTicker(engine::Widget* frame);
  void stop();

 private:
  void Notice(float);
  void NoticeMoveFinish();

  engine::Widget* frame_;
  engine::Widget* label_;
  std::vector<std::string> tips_;
};
