#include "ui/unused/TouchMenu.h"

#include <cmath>

using namespace engine;

namespace {

constexpr float kTolerance = 10;  // points, to each side

template <class T>
T* filled(std::initializer_list<MenuItem*> items) {
  T* menu = make<T>();
  for (MenuItem* item : items) menu->add(item);
  return menu;
}

}  // namespace

TouchMenu* TouchMenu::create(std::initializer_list<MenuItem*> items) {
  return filled<TouchMenu>(items);
}

void TouchMenu::registerTouches() {
  Touches::add(this, touchPriority(), false);
}

void TouchMenu::touchMoved(const Touch& touch) {
  Vec2 way = touch.position - touch.start;
  bool near = std::abs(std::trunc(way.x)) <= kTolerance && std::abs(std::trunc(way.y)) <= kTolerance;
  press(near && isEnabled() ? itemAt(touch.position) : nullptr);
}

SceneMenu* SceneMenu::create(std::initializer_list<MenuItem*> items) {
  return filled<SceneMenu>(items);
}
