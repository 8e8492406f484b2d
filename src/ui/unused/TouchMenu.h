#pragma once

#include "engine/scene/Menu.h"

// Nothing in the game calls this. It is for a menu of picture buttons over something that scrolls: it lets
// touches through, and a finger that moves away from where it went down scrolls and presses nothing.
class TouchMenu : public engine::Menu {
 public:
  static TouchMenu* create(std::initializer_list<engine::MenuItem*> items = {});

  void touchMoved(const engine::Touch& touch) override;

 protected:
  void registerTouches() override;
};

// The pictures that open a scene of the lobby. The finger may move on them; a picture that is disabled
// meanwhile opens nothing.
class SceneMenu : public TouchMenu {
 public:
  static SceneMenu* create(std::initializer_list<engine::MenuItem*> items = {});

  void touchMoved(const engine::Touch& touch) override { Menu::touchMoved(touch); }
};
