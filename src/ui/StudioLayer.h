#pragma once

#include "ui/LayoutLayer.h"

namespace Fruit {

// A whole page of the game: an event, a store tab, a card table. It is written like a dialog (Dialog.h shows
// one), but it neither pops in nor dims the screen behind it, and it chooses whether touches that hit none of
// its widgets go on to the screen below.
class StudioLayer : public LayoutLayer {
 public:
  explicit StudioLayer(const std::string& layout) : LayoutLayer(layout) {}

  // True: nothing below the page gets a touch.
  void setBlock(bool block);
  // Searches only the first widget of each level.
  engine::Widget* getChild(const std::string& name) const;

  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;

 protected:
  void registerTouches() override;
  bool isInTheWay() const override { return block_; }

 private:
  bool block_ = false;
};

}  // namespace Fruit
