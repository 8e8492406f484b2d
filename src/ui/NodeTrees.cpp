#include "ui/NodeTrees.h"

#include "engine/action/Action.h"
#include "engine/scene/Layer.h"
#include "engine/ui/Button.h"

using engine::Node;

namespace nodetrees {
namespace {

constexpr float kPopInStart = 0.3f;  // of the full scale

}  // namespace

void fadeIn(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor()) {
      child->setOpacity(0);
      child->run(engine::fadeIn(seconds));
    }
    fadeIn(child.get(), seconds);
  }
}

void fadeOut(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    if (child->hasColor() && child->opacity() != 0) child->run(engine::fadeOut(seconds));
    fadeOut(child.get(), seconds);
  }
}

void breakOut(Node* node, float seconds) {
  for (const auto& child : node->children()) {
    float x = child->scaleX();
    float y = child->scaleY();
    child->setScale(x * kPopInStart, y * kPopInStart);
    child->run(engine::easeBackOut(engine::scaleTo(seconds, x, y)));
  }
}

void stopAllNodeTouch(Node* node) {
  if (auto* layer = dynamic_cast<engine::Layer*>(node)) layer->setTouchEnabled(false);
  if (auto* widget = dynamic_cast<engine::Widget*>(node)) widget->setTouchable(false);
  for (const auto& child : node->children()) stopAllNodeTouch(child.get());
}

void addAllButtonListener(Node* node, const engine::Widget::TouchListener& listener) {
  for (const auto& child : node->children()) {
    if (auto* button = dynamic_cast<engine::Button*>(child.get())) button->setTouchListener(listener);
    addAllButtonListener(child.get(), listener);
  }
}

void removeAllChildByTag(Node* node, int tag) {
  while (node->child(tag)) node->removeByTag(tag);
}

}  // namespace nodetrees
