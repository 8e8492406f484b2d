#pragma once

#include <string>

#include "engine/animation/Armature.h"
#include "engine/ui/Widget.h"

// The place in which a season plays, and where something grows from level to level: a tree, a mine, a
// harbour. All of it stands in its layout; Season16.json tells how one is written.
class SeasonScene {
 public:
  void open(engine::Widget* window, int activity);
  void show(int level);
  // A tool has struck.
  void strike();
  // A new level is there, and the player sees it come.
  void grow(int level);
  // Where tools strike now, in the window.
  engine::Vec2 target() const;

 private:
  engine::Widget* part(const char* name, int level) const;

  std::string layout_;
  engine::Widget* place_ = nullptr;
  int level_ = 0;
};
