#include "ui/LayoutLayer.h"

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/ui/Button.h"
#include "ui/GameScoreProxy.h"

using namespace engine;

TouchGroup* LayoutLayer::addCentred(Layer* owner, Widget* layout, int touchPriority, int z, int tag) {
  TouchGroup* group = TouchGroup::create();
  group->setTouchPriority(touchPriority);
  group->add(layout);
  Size size = layout->size();
  group->setPosition({(kDesignWidth - size.width) / 2, (kDesignHeight - size.height) / 2});
  owner->add(group, z, tag);
  return group;
}

bool LayoutLayer::showLayout(Widget* layout, int touchPriority, int z, int tag) {
  root_ = layout ? layout : Widget::create();
  group_ = addCentred(this, root_, touchPriority, z, tag);
  addAllButtonListener(root_);
  if (!layout) removeFromParent();
  return layout;
}

void LayoutLayer::addAllButtonListener(Node* node) {
  for (const auto& child : node->children()) {
    if (auto* button = dynamic_cast<Button*>(child.get())) {
      button->setTouchListener({this, &LayoutLayer::buttonTouched});
    }
    addAllButtonListener(child.get());
  }
}

void LayoutLayer::buttonTouched(Widget* button, TouchEvent event) {
  if (event != TouchEvent::Ended) return;
  SoundHelper::sharedEngine()->playClick();
  clicked(button);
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
