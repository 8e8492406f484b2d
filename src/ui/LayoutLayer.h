#pragma once

#include <string>

#include "ui/LayoutGroup.h"

// What dialogs and pages have in common: they show one layout, and what is done to all nodes in it at a time.
class LayoutLayer : public engine::Layer {
 public:
  static constexpr int kTouchPriority = -256;  // asked before the screen that they cover

  // The layout's own widget, and the group in which it hangs; null before setJsonFile().
  engine::Widget* root() const { return group_ ? group_->root() : nullptr; }
  engine::TouchGroup* group() const { return group_; }

  // Buttons made later than the layout, and rows that are copied from a template, call clicked() too.
  void addAllButtonListener(engine::Node* node) { group_->listenTo(node); }

  // Every coloured node below starts unseen and ends in full sight, or fades away.
  static void fadeIn(engine::Node* node, float seconds);
  static void fadeOut(engine::Node* node, float seconds);
  // The direct children pop in, each to the size that it has now.
  static void breakOut(engine::Node* node, float seconds);
  // Neither the node nor any layer or widget in it takes a touch any more.
  static void stopAllNodeTouch(engine::Node* node);

  void leave() override;

 protected:
  // The player has tapped this button. Screens tell their buttons apart by name.
  virtual void clicked(engine::Widget* /*button*/) {}

  // False, and the layer leaves its parent, when there is no layout; root() is an empty one then, so that
  // whoever fills it in needn't care.
  bool showLayout(engine::Widget* layout, int touchPriority, int z, int tag);

 private:
  LayoutGroup* group_ = nullptr;
};
