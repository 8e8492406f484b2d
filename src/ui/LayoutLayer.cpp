#include "ui/LayoutLayer.h"

#include "engine/action/Action.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

bool LayoutLayer::showLayout(Widget* layout, int touchPriority, int z, int tag) {
  group_ = LayoutGroup::create(layout ? layout : Widget::create(), {this, &LayoutLayer::clicked});
  group_->setTouchPriority(touchPriority);
  add(group_, z, tag);
  if (!layout) removeFromParent();
  return layout;
}

// Nobody collects the winnings of a page that has closed.
void LayoutLayer::leave() {
  Layer::leave();
  GameScoreProxy::share()->stopCallback(this);
}

void LayoutLayer::fadeIn(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor()) {
      child->setOpacity(0);
      child->run(engine::fadeIn(seconds));
    }
    fadeIn(child.get(), seconds);
  }
}

void LayoutLayer::fadeOut(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor() && child->opacity() != 0) child->run(engine::fadeOut(seconds));
    fadeOut(child.get(), seconds);
  }
}

void LayoutLayer::breakOut(Node* node, float seconds) {
  constexpr float kStart = 0.3f;  // of the full size
  for (const auto& child : node->children()) {
    float x = child->scaleX();
    float y = child->scaleY();
    child->setScale(x * kStart, y * kStart);
    child->run(easeBackOut(scaleTo(seconds, x, y)));
  }
}

void LayoutLayer::stopAllNodeTouch(Node* node) {
  if (auto* layer = dynamic_cast<Layer*>(node)) layer->setTouchEnabled(false);
  if (auto* widget = dynamic_cast<Widget*>(node)) widget->setTouchable(false);
  for (const auto& child : node->children()) stopAllNodeTouch(child.get());
}
