#pragma once

#include "engine/scene/Menu.h"

class UIGameLayer;

// Nothing in the game calls this; the menu of the rooms is in SideButtons. One button opens a column of three
// above it, to leave, for help and for the settings, and closes it again.
class MenuController : public engine::Object {
 public:
  void setUILayer(UIGameLayer* display, engine::Vec2 point);
  void showMenu();  // or hides it; a second press while it moves counts for nothing

 private:
  void actionEnd();

  UIGameLayer* display_ = nullptr;
  engine::Vec2 point_;
  bool open_ = false;
  bool busy_ = false;
};
