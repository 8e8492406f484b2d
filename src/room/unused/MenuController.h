#pragma once

#include "engine/scene/Menu.h"

class UIGameLayer;

// Nothing in the game calls this; SideButtons has the menu that one sees. It folds the ways out, to the help
// and to the settings out of one button, upwards, and back into it.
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
