#include "engine/ui/TouchGroup.h"

#include "engine/ui/TextField.h"
#include "engine/ui/TextInput.h"

namespace engine {
namespace {

// The scrolling views that a widget lies in, itself included, from the inside out.
std::vector<ScrollView*> viewsAround(Widget* widget) {
  std::vector<ScrollView*> views;
  for (Node* node = widget; node; node = node->parent()) {
    if (ScrollView* view = dynamic_cast<ScrollView*>(node)) views.push_back(view);
  }
  return views;
}

// A player who taps beside the group's widgets while he writes in one of its fields has finished.
void closeKeyboardOf(const TouchGroup* group, const Touch& touch) {
  const Node* node = TextInput::field();
  while (node && node != group) node = node->parent();
  // A field may rise as its keyboard opens: the second of two quick taps then misses it, and doesn't count.
  if (node && Touches::mayPress(touch)) TextInput::close();
}

}  // namespace

TouchGroup* TouchGroup::create() {
  return make<TouchGroup>();
}

TouchGroup::TouchGroup() {
  setTouchSwallows(true);
  setTouchEnabled(true);
}

// The top-most widget at or below a node that takes a touch there: what is drawn last is asked first.
Widget* TouchGroup::touched(Node* node, Vec2 point) {
  if (dynamic_cast<TouchGroup*>(node) && node != this) return nullptr;  // it handles its own widgets
  Widget* widget = dynamic_cast<Widget*>(node);
  if (widget && !widget->isEnabled()) return nullptr;
  if (widget && widget->clips() && !widget->isUnder(point)) return nullptr;

  const std::vector<Ref<Node>>& children = node->children();
  auto child = children.rbegin();
  for (; child != children.rend() && (*child)->z() >= 0; ++child) {
    if (Widget* found = touched(child->get(), point)) return found;
  }
  if (widget && widget->isTouchable() && widget->isUnder(point)) return widget;
  for (; child != children.rend(); ++child) {
    if (Widget* found = touched(child->get(), point)) return found;
  }
  return nullptr;
}

bool TouchGroup::touchBegan(const Touch& touch) {
  letGo(touch.finger);
  Widget* widget = widgetAt(touch.position);
  if (!widget) {
    closeKeyboardOf(this, touch);
    return false;
  }
  bool mayPress = Touches::mayPress(touch, widget);

  Press& press = presses_[touch.finger];
  for (ScrollView* view : viewsAround(widget)) {
    if (mayPress && !view->isCoasting()) continue;
    press.scrolled = view;  // the finger stops or drags it, and presses nothing
    view->dragBegan();
    return true;
  }
  if (!mayPress) return true;
  press.widget = widget;
  press.number = widget->press_ = ++lastNumber_;
  widget->pressed_ = true;
  widget->tell(TouchEvent::Began, touch);
  return true;
}

void TouchGroup::touchMoved(const Touch& touch) {
  auto found = presses_.find(touch.finger);
  if (found == presses_.end()) return;
  Press& press = found->second;
  if (ScrollView* view = press.scrolled.get()) {
    view->dragged(view->toLocal(touch.position) - view->toLocal(touch.previous));
    return;
  }
  Widget* widget = pressed(press);
  if (!widget) return;
  if (ScrollView* view = viewToScroll(widget, touch)) {
    press = {{}, 0, view};
    view->dragBegan();
    widget->letGo();
    widget->tell(TouchEvent::Cancelled, touch);
    return;
  }
  widget->pressed_ = widget->isUnder(touch.position);
  widget->tell(TouchEvent::Moved, touch);
}

// The view that a finger begins to scroll: the nearest one around the pressed widget that can follow it.
// Where none can, the nearest takes it all the same, so that a swipe is never a tap.
ScrollView* TouchGroup::viewToScroll(Widget* widget, const Touch& touch) const {
  Vec2 way = touch.position - touch.start;
  if (length(way) <= kTapDistance) return nullptr;
  std::vector<ScrollView*> views = viewsAround(widget);
  for (ScrollView* view : views) {
    if (view->scrollsAlong(way)) return view;
  }
  return views.empty() ? nullptr : views.front();
}

void TouchGroup::touchEnded(const Touch& touch) {
  lift(touch, false);
}

void TouchGroup::touchCancelled(const Touch& touch) {
  lift(touch, true);
}

void TouchGroup::lift(const Touch& touch, bool cancelled) {
  auto found = presses_.find(touch.finger);
  if (found == presses_.end()) return;
  Press press = found->second;
  presses_.erase(found);
  if (ScrollView* view = press.scrolled.get()) view->dragEnded();
  Widget* widget = pressed(press);
  if (!widget) return;
  bool isTap = !cancelled && widget->isUnder(touch.position);
  widget->letGo();
  if (isTap) widget->tapped();
  widget->tell(isTap ? TouchEvent::Ended : TouchEvent::Cancelled, touch);
}

// The widget that a finger presses; null when it has left or was disabled meanwhile, or another finger
// presses it.
Widget* TouchGroup::pressed(const Press& press) const {
  Widget* widget = press.widget.get();
  if (!widget || widget->press_ != press.number) return nullptr;
  if (widget->takesTouch()) return widget;
  widget->letGo();
  return nullptr;
}

void TouchGroup::letGo(int finger) {
  auto found = presses_.find(finger);
  if (found == presses_.end()) return;
  if (Widget* widget = pressed(found->second)) widget->letGo();
  if (ScrollView* view = found->second.scrolled.get()) view->dragEnded();
  presses_.erase(found);
}

void TouchGroup::setTouchEnabled(bool enabled) {
  Layer::setTouchEnabled(enabled);
  while (!enabled && !presses_.empty()) letGo(presses_.begin()->first);
}

}  // namespace engine
