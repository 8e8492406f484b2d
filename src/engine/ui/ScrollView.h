#pragma once

#include "engine/ui/Panel.h"

namespace engine {

// Which end of its area a scrolling view has reached.
enum class ScrollEvent { Top, Bottom, Left, Right };

// A window onto an area that may be larger than it. Children are placed from the area's lower left corner.
// Scrolling goes to a percentage: 0 is the left or the top, 100 the right or the bottom.
class ScrollView : public Panel {
 public:
  using ScrollListener = Handler<ScrollView*, ScrollEvent>;
  enum class Direction { Vertical, Horizontal, Both };

  static ScrollView* create(Size size = {}, Direction direction = Direction::Vertical);
  ScrollView();
  ScrollView* clone() const override { return copied(new ScrollView); }

  // Called when the view reaches an end, scrolled by the player or over time.
  void setScrollListener(const ScrollListener& listener) { scrollListener_ = listener; }
  virtual void setDirection(Direction direction) { direction_ = direction; }
  Direction direction() const { return direction_; }

  // The area is never smaller than the view. Setting its size shows its top left.
  void setInnerSize(Size size);
  // Gives the area another size and leaves what the player sees where it is, as far as the area reaches.
  void growInner(Size size);
  Size innerSize() const { return innerSize_; }
  // Where the area's lower left corner lies in the view.
  void setInnerPosition(Vec2 position);
  Vec2 innerPosition() const { return innerPosition_; }

  void scrollAcross(float percent, float seconds = 0);
  void scrollDown(float percent, float seconds = 0);

  void setSize(Size size) override;
  void leave() override;

 protected:
  friend class TouchGroup;

  void copyTo(Widget& copy) const override;
  bool clips() const override { return true; }
  Vec2 childOrigin() const override { return innerPosition_; }

  // Where the inner position may come to rest: from the box's lower left to its upper right corner.
  virtual Rect range() const;
  // Where the area comes to rest when the player lets go of it. `aim` is where it would coast to.
  virtual Vec2 restingPlace(Vec2 aim);
  void glideTo(Vec2 position, float seconds);

  // The player's finger drags the area. Once it is released, the area coasts.
  bool scrollsAlong(Vec2 way) const;
  bool isCoasting() const { return coasting_; }
  void dragBegan();
  void dragged(Vec2 way);
  void dragEnded();

 private:
  enum class Motion { None, Dragged, Gliding };

  void step(float dt);
  void moveTo(Vec2 position);
  void rest();

  ScrollListener scrollListener_;
  Direction direction_ = Direction::Vertical;
  Size innerSize_;
  Vec2 innerPosition_;

  Motion motion_ = Motion::None;
  bool coasting_ = false;  // gliding on after the player let go
  Vec2 lastPosition_;      // one step ago, while it is dragged
  Vec2 speed_;             // points a second
  Vec2 from_;              // a glide's ends, its length, and how much of it has passed
  Vec2 to_;
  float seconds_ = 0;
  float passed_ = 0;
};

}  // namespace engine
