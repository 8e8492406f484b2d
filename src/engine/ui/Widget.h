#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/touch/Touch.h"

namespace engine {

enum class TouchEvent {
  Began,
  Moved,
  Ended,      // released on the widget
  Cancelled,  // released elsewhere, or the finger went on to scroll
};

// A part of a screen that a layout places and names: a button, a picture, a number, a list.
//
// What is placed in a widget counts from the widget's anchor point, which is its middle unless it is moved;
// in panels and scrolling views it counts from the lower left corner. A widget holds other widgets and, hung
// on it, plain nodes; both are drawn in one order.
class Widget : public Node {
 public:
  using TouchListener = Handler<Widget*, TouchEvent>;

  static Widget* create();
  Widget();
  // Copies children, names, tags, places, pictures, texts and states, but neither listeners nor hung nodes.
  virtual Widget* clone() const;

  // One listener; the last set wins.
  void setTouchListener(const TouchListener& listener) { touchListener_ = listener; }
  bool hasTouchListener() const { return bool(touchListener_); }
  // The finger of the last event: where it is, where it was, and where it began.
  const Touch& touch() const { return touch_; }

  // Each of these, and being visible, is a state of its own. A hidden widget takes touches while it is
  // touchable. One that is not enabled takes none, nor does anything in it. One that is not bright shows its
  // disabled picture.
  void setTouchable(bool touchable);
  bool isTouchable() const { return touchable_; }
  void setEnabled(bool enabled);
  bool isEnabled() const { return enabled_; }
  void setBright(bool bright) { bright_ = bright; }
  bool isBright() const { return bright_; }

  // From now on it keeps this size, whatever picture it shows.
  void setSize(Size size) override;

  // The first widget of that name below this one, depth first; null when there is none or it is of another
  // class.
  template <class T = Widget>
  T* find(const std::string& name) const {
    return dynamic_cast<T*>(findWidget(name));
  }
  using Node::find;
  // The same without a log line when there is none.
  Widget* findBelow(const std::string& name) const;
  // For what a screen can't do without. It is never null: where the layout lacks the widget, an unseen one
  // takes its place, and an error line says so.
  template <class T = Widget>
  T* get(const std::string& name) {
    if (T* found = dynamic_cast<T*>(findBelow(name))) return found;
    if (T* found = dynamic_cast<T*>(findBelow(standInName(name)))) return found;
    T* standIn = make<T>();
    hangStandIn(standIn, name);
    return standIn;
  }

  // Both lists in drawing order.
  std::vector<Widget*> widgets() const;
  std::vector<Node*> hungNodes() const;
  Widget* widget(int tag) const;
  Node* hungNode(int tag) const;
  void removeWidgets();
  void removeHungNodes();

  // Takes in a widget as this kind of widget does it: a list makes it its last item, a page view its last
  // page.
  virtual void take(Widget* child) { add(child); }

  // Keeps an object alive as long as this widget.
  void keep(const Ref<Object>& companion) { companion_ = companion; }

  bool hasColor() const override { return true; }
  bool takesTouch() const override;
  void leave() override;
  void visit(Painter& painter, const Affine& parent) override;

 protected:
  friend class TouchGroup;
  friend class ListView;

  // Makes `copy` like this widget; each kind adds what it has of its own.
  virtual void copyTo(Widget& copy) const;
  template <class T>
  T* copied(T* copy) const {
    copyTo(*copy);
    return copy;
  }
  // Takes on the size of what it shows, unless it was given one.
  void fitTo(Size shown);

  // Whether a finger presses the widget, until it leaves the widget or lifts.
  bool isPressed() const { return pressed_; }
  // Called when the player has tapped the widget, before its listener hears of it.
  virtual void tapped() {}
  // Shows nothing outside its box, and takes no touch there.
  virtual bool clips() const { return false; }
  // An item far outside its list's window isn't drawn at all.
  bool isInSight() const { return inSight_; }
  Vec2 childOrigin() const override;

 private:
  Widget* findWidget(const std::string& name) const;
  static std::string standInName(const std::string& name) { return name + " (missing)"; }
  void hangStandIn(Widget* standIn, const std::string& name);
  // Ends the press: the finger causes no more events here.
  void letGo();
  void tell(TouchEvent event, const Touch& touch);

  Ref<Object> companion_;
  TouchListener touchListener_;
  bool touchable_ = false;
  bool enabled_ = true;
  bool bright_ = true;
  bool hasOwnSize_ = false;
  bool inSight_ = true;
  bool pressed_ = false;
  int press_ = 0;  // which press it follows, 0 = none
  Touch touch_;
};

}  // namespace engine
