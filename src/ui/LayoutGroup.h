#pragma once

#include "engine/ui/TouchGroup.h"

// A layout on the stage: in the middle of the screen, in a touch group of its own, with buttons that click.
class LayoutGroup : public engine::TouchGroup {
 public:
  // Gets the button that the player has tapped; screens tell their buttons apart by name.
  using Clicked = engine::Handler<engine::Widget*>;

  static LayoutGroup* create(engine::Widget* layout, const Clicked& clicked);

  engine::Widget* root() const { return root_; }
  // For a button, or a row of them, that comes later than the layout.
  void listenTo(engine::Node* node);

 private:
  void touched(engine::Widget* button, engine::TouchEvent event);

  engine::Widget* root_ = nullptr;
  Clicked clicked_;
};
