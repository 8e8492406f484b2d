#pragma once

#include <string>
#include <vector>

#include "engine/ui/Widget.h"

// The tips in "Tips.conf", for the lobby and for the time that a room takes to load.
std::vector<std::string> readTips();

// The bar in the lobby where tips scroll by, one after the other.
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
