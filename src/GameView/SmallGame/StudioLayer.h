#pragma once

#include <string>

#include "engine/scene/Layer.h"
#include "engine/ui/TouchGroup.h"

namespace Fruit {

// A whole page of the game: an event, a store tab, a card table. Like a dialog it shows one layout in the
// middle of the screen, but it neither pops in nor dims what lies behind it, and it chooses whether touches
// that it has no use for go on to what is below.
class StudioLayer : public engine::Layer {
 public:
  // As for dialogs: false, and the page leaves its parent, when the layout can't be read.
  bool setJsonFile(const std::string& name, int z = 0, int tag = 0);
  // True: nothing below the page gets a touch.
  void setBlock(bool block);

  engine::Widget* root() const { return root_; }
  engine::TouchGroup* group() const { return group_; }
  // Looks along the first widget of each level only.
  engine::Widget* getChild(const std::string& name) const;

  void fadeIn(engine::Node* node, float seconds);
  void fadeOut(engine::Node* node, float seconds);
  void stopAllNodeTouch(engine::Node* node);
  void addAllButtonListener(engine::Node* node, const engine::Widget::TouchListener& handler);

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;
  void leave() override;

 protected:
  void registerTouches() override;

 private:
  engine::Widget* root_ = nullptr;
  engine::TouchGroup* group_ = nullptr;
  bool block_ = false;
};

}  // namespace Fruit
