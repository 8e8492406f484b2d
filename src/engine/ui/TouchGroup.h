#pragma once

#include <map>

#include "engine/scene/Layer.h"
#include "engine/ui/ScrollView.h"

namespace engine {

// The layer that a screen's widgets hang in. It brings each touch to the one widget it is meant for, the
// top-most touchable one under the finger, and swallows it; where there is none, the touch passes on.
class TouchGroup : public Layer {
 public:
  // A finger that has moved further than this, in points, scrolls instead of pressing a widget.
  static constexpr float kTapDistance = 10;

  static TouchGroup* create();
  TouchGroup();

  // Which widget a finger there would press; null = none.
  Widget* widgetAt(Vec2 point) { return touched(this, point); }

  void setTouchEnabled(bool enabled) override;

  // May also be called by a layer that got the touch itself.
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  // What a finger is doing.
  struct Press {
    Weak<Widget> widget;        // what it presses, until it begins to scroll
    int number = 0;             // a widget follows the newest press only
    Weak<ScrollView> scrolled;  // what it scrolls
  };

  Widget* touched(Node* node, Vec2 point);
  Widget* pressed(const Press& press) const;
  ScrollView* viewToScroll(Widget* widget, const Touch& touch) const;
  void lift(const Touch& touch, bool cancelled);
  void letGo(int finger);

  std::map<int, Press> presses_;  // by finger
  int lastNumber_ = 0;
};

}  // namespace engine
