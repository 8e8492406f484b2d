#pragma once

#include <string>

#include "engine/animation/Armature.h"
#include "engine/ui/Widget.h"

// The scene of a season, in which something grows from level to level: a tree, a mine, a harbour. It is
// described by its layout alone; Season16.json tells how to write one.
class SeasonScene {
 public:
  void open(engine::Widget* window, int activity);
  void show(int level);
  // Shows the effect of a tool.
  void strike();
  // Shows a new level, with an animation.
  void grow(int level);
  // Where tools strike now, in the window.
  engine::Vec2 target() const;

 private:
  engine::Widget* part(const char* name, int level) const;

  std::string layout_;
  engine::Widget* place_ = nullptr;
  int level_ = 0;
};
