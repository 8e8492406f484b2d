#include "ui/StudioLayer.h"

namespace Fruit {

void StudioLayer::setBlock(bool block) {
  block_ = block;
  if (block) setTouchEnabled(true);
  registerAnew();
}

engine::Widget* StudioLayer::getChild(const std::string& name) const {
  for (engine::Widget* widget = root(); widget;) {
    std::vector<engine::Widget*> below = widget->widgets();
    widget = below.empty() ? nullptr : below.front();
    if (widget && widget->name() == name) return widget;
  }
  return nullptr;
}

void StudioLayer::enter() {
  setTouchPriority(kTouchPriority);
  LayoutLayer::enter();
}

void StudioLayer::registerTouches() {
  engine::Touches::add(this, block_ ? kTouchPriority : Layer::kTouchPriority, block_);
}

// The layout's widgets have been asked first: a touch that comes here lies on none of them.
bool StudioLayer::touchBegan(const engine::Touch&) {
  return block_;
}

}  // namespace Fruit
