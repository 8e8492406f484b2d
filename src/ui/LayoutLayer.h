#pragma once

#include <string>

#include "engine/scene/Layer.h"
#include "engine/ui/TouchGroup.h"

// What dialogs and pages have in common: a layout in the middle of the screen, and buttons that click.
class LayoutLayer : public engine::Layer {
 public:
  // The layout, and the group in which it hangs; null before setJsonFile().
  engine::Widget* root() const { return root_; }
  engine::TouchGroup* group() const { return group_; }

  // Every button below the node calls clicked(). Those of the layout do from the start; rows that are copied
  // from a template need it.
  void addAllButtonListener(engine::Node* node);

  // What is done to all that lies below a node. Every coloured node starts unseen and ends in full sight, or
  // fades away.
  static void fadeIn(engine::Node* node, float seconds);
  static void fadeOut(engine::Node* node, float seconds);
  // The direct children pop in, each to the size that it has now.
  static void breakOut(engine::Node* node, float seconds);
  // Neither the node nor any layer or widget in it takes a touch any more.
  static void stopAllNodeTouch(engine::Node* node);

  void leave() override;

  // Hangs a layout into a layer, in the middle of the screen and in a touch group of its own.
  static engine::TouchGroup* addCentred(engine::Layer* owner, engine::Widget* layout, int touchPriority,
                                        int z = 0, int tag = kNoTag);

 protected:
  // The player has tapped this button, and it has clicked. Screens tell their buttons apart by name.
  virtual void clicked(engine::Widget* /*button*/) {}

  // False, and the layer leaves its parent, when there is no layout; root() is an empty one then, so that
  // whoever fills it in needn't care.
  bool showLayout(engine::Widget* layout, int touchPriority, int z, int tag);

 private:
  void buttonTouched(engine::Widget* button, engine::TouchEvent event);

  engine::Widget* root_ = nullptr;
  engine::TouchGroup* group_ = nullptr;
};
