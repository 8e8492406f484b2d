#include "engine/ui/Widget.h"

#include "engine/base/Log.h"

namespace engine {

Widget* Widget::create() {
  return make<Widget>();
}

Widget::Widget() {
  setAnchor({0.5f, 0.5f});
}

Widget* Widget::clone() const {
  return copied(new Widget);
}

void Widget::copyTo(Widget& copy) const {
  copy.setName(name());
  copy.setTag(tag());
  copy.setZ(z());
  copy.setPosition(position());
  copy.setRotation(rotation());
  copy.setScale(scaleX(), scaleY());
  copy.setAnchor(anchor());
  copy.Node::setSize(size());
  copy.setVisible(isVisible());
  copy.setColor(color());
  copy.setOpacity(opacity());
  copy.touchable_ = touchable_;
  copy.enabled_ = enabled_;
  copy.bright_ = bright_;
  copy.hasOwnSize_ = hasOwnSize_;
  for (Widget* widget : widgets()) copy.take(widget->clone());
}

void Widget::setTouchable(bool touchable) {
  touchable_ = touchable;
  if (!touchable) letGo();
}

void Widget::setEnabled(bool enabled) {
  enabled_ = enabled;
  if (!enabled) letGo();
}

void Widget::setSize(Size size) {
  hasOwnSize_ = true;
  Node::setSize(size);
}

void Widget::fitTo(Size shown) {
  if (!hasOwnSize_) Node::setSize(shown);
}

Widget* Widget::findWidget(const std::string& name) const {
  Widget* found = findBelow(name);
  if (!found && Log::firstTime("widget " + this->name() + "/" + name)) {
    Log::info("no widget %s in %s", name.c_str(), this->name().c_str());
  }
  return found;
}

Widget* Widget::findBelow(const std::string& name) const {
  for (const Ref<Node>& child : children()) {
    Widget* widget = dynamic_cast<Widget*>(child.get());
    if (!widget) continue;
    if (widget->name() == name) return widget;
    if (Widget* found = widget->findBelow(name)) return found;
  }
  return nullptr;
}

void Widget::hangStandIn(Widget* standIn, const std::string& name) {
  Log::error("%s has no %s %s", this->name().c_str(), standIn->className().c_str(), name.c_str());
  standIn->setName(standInName(name));
  standIn->setVisible(false);
  standIn->setTouchable(false);
  Node::add(standIn);
}

std::vector<Widget*> Widget::widgets() const {
  std::vector<Widget*> result;
  for (const Ref<Node>& child : children()) {
    if (Widget* widget = dynamic_cast<Widget*>(child.get())) result.push_back(widget);
  }
  return result;
}

std::vector<Node*> Widget::hungNodes() const {
  std::vector<Node*> result;
  for (const Ref<Node>& child : children()) {
    if (!dynamic_cast<Widget*>(child.get())) result.push_back(child.get());
  }
  return result;
}

Widget* Widget::widget(int tag) const {
  for (Widget* widget : widgets()) {
    if (widget->tag() == tag) return widget;
  }
  return nullptr;
}

Node* Widget::hungNode(int tag) const {
  for (Node* node : hungNodes()) {
    if (node->tag() == tag) return node;
  }
  return nullptr;
}

void Widget::removeWidgets() {
  for (Widget* widget : widgets()) remove(widget);
}

void Widget::removeHungNodes() {
  for (Node* node : hungNodes()) remove(node);
}

bool Widget::takesTouch() const {
  if (!touchable_) return false;
  for (const Node* node = this; node; node = node->parent()) {
    const Widget* widget = dynamic_cast<const Widget*>(node);
    if (widget && !widget->enabled_) return false;
  }
  return true;
}

void Widget::leave() {
  letGo();
  Node::leave();
}

void Widget::letGo() {
  press_ = 0;
  pressed_ = false;
}

void Widget::tell(TouchEvent event, const Touch& touch) {
  touch_ = touch;
  touchListener_(this, event);
}

void Widget::visit(Painter& painter, const Affine& parent) {
  if (inSight_) Node::visit(painter, parent);
}

Vec2 Widget::childOrigin() const {
  return anchorPoint();
}

}  // namespace engine
