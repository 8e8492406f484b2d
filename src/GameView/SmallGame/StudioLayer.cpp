#include "GameView/SmallGame/StudioLayer.h"

#include "engine/ui/Layouts.h"
#include "ui/GameScoreProxy.h"
#include "ui/LayoutGroup.h"
#include "ui/NodeTrees.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr int kPriority = -256;
constexpr int kOpenPriority = -128;  // of a page that lets touches through

}  // namespace

bool StudioLayer::setJsonFile(const std::string& name, int z, int tag) {
  Widget* root = Layouts::load(name);
  if (!root) {
    removeFromParent();
    return false;
  }
  root_ = root;
  group_ = addCentred(this, root, touchPriority(), z, tag);
  return true;
}

void StudioLayer::setBlock(bool block) {
  block_ = block;
  setTouchPriority(touchPriority());  // registers anew, in the new way
}

Widget* StudioLayer::getChild(const std::string& name) const {
  for (Widget* widget = root_; widget;) {
    std::vector<Widget*> below = widget->widgets();
    widget = below.empty() ? nullptr : below.front();
    if (widget && widget->name() == name) return widget;
  }
  return nullptr;
}

void StudioLayer::fadeIn(Node* node, float seconds) {
  nodetrees::fadeIn(node, seconds);
}

void StudioLayer::fadeOut(Node* node, float seconds) {
  nodetrees::fadeOut(node, seconds);
}

void StudioLayer::stopAllNodeTouch(Node* node) {
  nodetrees::stopAllNodeTouch(node);
}

void StudioLayer::addAllButtonListener(Node* node, const Widget::TouchListener& handler) {
  nodetrees::addAllButtonListener(node, handler);
}

void StudioLayer::enter() {
  Layer::enter();
  setTouchPriority(kPriority);
}

void StudioLayer::leave() {
  Layer::leave();
  GameScoreProxy::share()->stopCallback(this);
}

void StudioLayer::registerTouches() {
  Touches::add(this, block_ ? kPriority : kOpenPriority, block_);
}

// The group has been asked before, in its own right: what comes here lies on no widget.
bool StudioLayer::touchBegan(const Touch&) {
  return block_;
}

}  // namespace Fruit
