#pragma once

#include "ui/LayoutLayer.h"

namespace Fruit {

// A whole page of the game: an event, a store tab, a card table. It is made like a dialog, but it neither
// pops in nor dims what lies behind it, and it chooses whether touches that it has no use for go on to what
// is below.
class StudioLayer : public LayoutLayer {
 public:
  // False when the layout can't be read: the page leaves at once.
  bool setJsonFile(const std::string& name, int z = 0, int tag = 0);
  // True: nothing below the page gets a touch.
  void setBlock(bool block);
  // Looks along the first widget of each level only.
  engine::Widget* getChild(const std::string& name) const;

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;

 protected:
  void registerTouches() override;

 private:
  bool block_ = false;
};

}  // namespace Fruit
