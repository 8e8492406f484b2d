#include "engine/scene/Menu.h"

namespace engine {

MenuItem* MenuItem::create(Node* normal, Node* pressed, Node* disabled, const Chosen& chosen) {
  return make<MenuItem>(normal, pressed, disabled, chosen);
}

MenuItem::MenuItem() {
  setAnchor({0.5f, 0.5f});
}

bool MenuItem::init(Node* normal, Node* pressed, Node* disabled, const Chosen& chosen) {
  setNormal(normal);
  setPressed(pressed);
  setDisabled(disabled);
  setChosen(chosen);
  return true;
}

void MenuItem::setNormal(Node* picture) {
  replace(normal_, picture);
  setSize(picture ? picture->size() : Size{});
}

void MenuItem::setPressed(Node* picture) {
  replace(pressed_, picture);
}

void MenuItem::setDisabled(Node* picture) {
  replace(disabled_, picture);
}

void MenuItem::replace(Ref<Node>& old, Node* picture) {
  remove(old.get());
  old = picture;
  if (picture) {
    picture->setAnchor({});
    add(picture);
  }
  showState();
}

void MenuItem::showState() {
  Node* shown = normal_.get();
  if (looksPressed_ && pressed_) shown = pressed_.get();
  if (!enabled_ && disabled_) shown = disabled_.get();
  for (const Ref<Node>& picture : {normal_, pressed_, disabled_}) {
    if (picture) picture->setVisible(picture == shown);
  }
}

void MenuItem::setEnabled(bool enabled) {
  enabled_ = enabled;
  showState();
}

void MenuItem::setLooksPressed(bool pressed) {
  looksPressed_ = pressed;
  showState();
}

void MenuItem::choose() {
  if (enabled_) chosen_(this);
}

void MenuItem::setColor(Color color) {
  Node::setColor(color);
  for (const Ref<Node>& picture : {normal_, pressed_, disabled_}) {
    if (picture) picture->setColor(color);
  }
}

void MenuItem::setOpacity(uint8_t opacity) {
  Node::setOpacity(opacity);
  for (const Ref<Node>& picture : {normal_, pressed_, disabled_}) {
    if (picture) picture->setOpacity(opacity);
  }
}

Menu* Menu::create(std::initializer_list<MenuItem*> items) {
  Menu* menu = make<Menu>();
  for (MenuItem* item : items) menu->add(item);
  return menu;
}

Menu::Menu() {
  setTouchSwallows(true);
  setTouchEnabled(true);
}

void Menu::setEnabled(bool enabled) {
  enabled_ = enabled;
  if (!enabled) press(nullptr);
}

void Menu::setColor(Color color) {
  Node::setColor(color);
  for (const Ref<Node>& child : children()) {
    if (auto* item = dynamic_cast<MenuItem*>(child.get())) item->setColor(color);
  }
}

void Menu::setOpacity(uint8_t opacity) {
  Node::setOpacity(opacity);
  for (const Ref<Node>& child : children()) {
    if (auto* item = dynamic_cast<MenuItem*>(child.get())) item->setOpacity(opacity);
  }
}

MenuItem* Menu::itemAt(Vec2 screenPoint) const {
  for (auto child = children().rbegin(); child != children().rend(); ++child) {
    auto* item = dynamic_cast<MenuItem*>(child->get());
    if (item && item->isEnabled() && item->isShown() && item->isUnder(screenPoint)) return item;
  }
  return nullptr;
}

MenuItem* Menu::pressedItem() const {
  MenuItem* item = pressed_.get();
  return item && item->parent() == this ? item : nullptr;
}

void Menu::press(MenuItem* item) {
  MenuItem* old = pressed_.get();
  if (old == item) return;
  if (old) old->setLooksPressed(false);
  if (item) item->setLooksPressed(true);
  pressed_ = item;
}

bool Menu::touchBegan(const Touch& touch) {
  if (Touches::isFollowing(this)) return false;
  Menu::touchMoved(touch);
  return itemAt(touch.position);  // swallows the touch even if the item isn't pressed
}

void Menu::touchMoved(const Touch& touch) {
  MenuItem* item = enabled_ ? itemAt(touch.position) : nullptr;
  press(item && Touches::mayPress(touch, item) ? item : nullptr);
}

void Menu::touchEnded(const Touch&) {
  MenuItem* item = pressedItem();
  press(nullptr);
  if (item) item->choose();
}

void Menu::touchCancelled(const Touch&) {
  press(nullptr);
}

void Menu::setTouchEnabled(bool enabled) {
  Layer::setTouchEnabled(enabled);
  if (!enabled) press(nullptr);
}

void Menu::leave() {
  press(nullptr);
  Layer::leave();
}

}  // namespace engine
