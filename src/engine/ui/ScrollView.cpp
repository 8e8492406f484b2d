#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Scheduler.h"

namespace engine {
namespace {

// Beyond an end the area follows only this part of the finger's way.
constexpr float kElastic = 0.4f;
constexpr float kSpringSeconds = 0.25f;
// The longest time that a released area coasts.
constexpr float kCoastSeconds = 0.9f;
constexpr float kSlowest = 40;  // points a second; a released area that is slower stays where it is
// How much of the speed is that of the last step; the rest is from before, so that a trembling finger doesn't
// matter.
constexpr float kNewSpeed = 0.5f;

Vec2 clamped(Vec2 position, const Rect& range) {
  return {std::clamp(position.x, range.x, range.right()), std::clamp(position.y, range.y, range.top())};
}

float easedOut(float progress) {
  float left = 1 - progress;
  return 1 - left * left * left;
}

}  // namespace

ScrollView* ScrollView::create(Size size, Direction direction) {
  ScrollView* view = make<ScrollView>();
  view->setDirection(direction);
  view->setSize(size);
  return view;
}

ScrollView::ScrollView() {
  setTouchable(true);
}

void ScrollView::copyTo(Widget& copy) const {
  Panel::copyTo(copy);
  ScrollView& view = static_cast<ScrollView&>(copy);
  view.direction_ = direction_;
  view.innerSize_ = innerSize_;
  view.innerPosition_ = innerPosition_;
}

void ScrollView::setSize(Size size) {
  Panel::setSize(size);
  setInnerSize(innerSize_);
}

void ScrollView::setInnerSize(Size inner) {
  innerSize_ = {std::max(inner.width, size().width), std::max(inner.height, size().height)};
  setInnerPosition({0, size().height - innerSize_.height});
}

void ScrollView::growInner(Size inner) {
  float top = innerSize_.height;
  innerSize_ = {std::max(inner.width, size().width), std::max(inner.height, size().height)};
  Vec2 shift{0, top - innerSize_.height};
  innerPosition_ += shift;
  lastPosition_ += shift;
  from_ += shift;
  to_ = clamped(to_ + shift, range());
  if (motion_ == Motion::None) innerPosition_ = clamped(innerPosition_, range());
}

void ScrollView::setInnerPosition(Vec2 position) {
  rest();
  innerPosition_ = position;
}

Rect ScrollView::range() const {
  Size hidden = {innerSize_.width - size().width, innerSize_.height - size().height};
  return {-hidden.width, -hidden.height, hidden.width, hidden.height};
}

void ScrollView::scrollAcross(float percent, float seconds) {
  Rect places = range();
  float x = places.right() - places.width * std::clamp(percent, 0.0f, 100.0f) / 100;
  glideTo({x, innerPosition_.y}, seconds);
}

void ScrollView::scrollDown(float percent, float seconds) {
  Rect places = range();
  float y = places.y + places.height * std::clamp(percent, 0.0f, 100.0f) / 100;
  glideTo({innerPosition_.x, y}, seconds);
}

void ScrollView::glideTo(Vec2 position, float seconds) {
  if (seconds <= 0 || !isRunning()) {
    setInnerPosition(position);
    return;
  }
  coasting_ = false;
  motion_ = Motion::Gliding;
  from_ = innerPosition_;
  to_ = position;
  seconds_ = seconds;
  passed_ = 0;
  Scheduler::every({this, &ScrollView::step});
}

void ScrollView::rest() {
  if (motion_ == Motion::None) return;
  motion_ = Motion::None;
  coasting_ = false;
  Scheduler::stop({this, &ScrollView::step});
}

void ScrollView::leave() {
  if (motion_ == Motion::Gliding) innerPosition_ = to_;
  rest();
  Panel::leave();
}

void ScrollView::step(float dt) {
  if (motion_ == Motion::Dragged) {
    if (dt > 0) speed_ = speed_ * (1 - kNewSpeed) + (innerPosition_ - lastPosition_) * (kNewSpeed / dt);
    lastPosition_ = innerPosition_;
    return;
  }
  passed_ += dt;
  if (passed_ < seconds_) {
    moveTo(from_ + (to_ - from_) * easedOut(passed_ / seconds_));
  } else {
    rest();
    moveTo(to_);
  }
}

// Moves the area, and tells the listener which ends it reaches.
void ScrollView::moveTo(Vec2 position) {
  Vec2 before = innerPosition_;
  innerPosition_ = position;
  Rect ends = range();
  if (ends.height > 0 && before.y < ends.top() && position.y >= ends.top())
    scrollListener_(this, ScrollEvent::Bottom);
  if (ends.height > 0 && before.y > ends.y && position.y <= ends.y) scrollListener_(this, ScrollEvent::Top);
  if (ends.width > 0 && before.x < ends.right() && position.x >= ends.right())
    scrollListener_(this, ScrollEvent::Left);
  if (ends.width > 0 && before.x > ends.x && position.x <= ends.x) scrollListener_(this, ScrollEvent::Right);
}

bool ScrollView::scrollsAlong(Vec2 way) const {
  if (!isTouchable()) return false;
  if (std::abs(way.x) > std::abs(way.y)) return direction_ != Direction::Vertical && range().width > 0;
  return direction_ != Direction::Horizontal && range().height > 0;
}

void ScrollView::dragBegan() {
  motion_ = Motion::Dragged;
  coasting_ = false;
  lastPosition_ = innerPosition_;
  speed_ = {};
  Scheduler::every({this, &ScrollView::step});
}

void ScrollView::dragged(Vec2 way) {
  if (motion_ != Motion::Dragged || !isTouchable()) return;
  Rect places = range();
  if (direction_ == Direction::Vertical || places.width <= 0) way.x = 0;
  if (direction_ == Direction::Horizontal || places.height <= 0) way.y = 0;
  Vec2 next = innerPosition_ + way;
  if (next.x < places.x || next.x > places.right()) way.x *= kElastic;
  if (next.y < places.y || next.y > places.top()) way.y *= kElastic;
  moveTo(innerPosition_ + way);
}

Vec2 ScrollView::restingPlace(Vec2 aim) {
  return clamped(aim, range());
}

void ScrollView::dragEnded() {
  if (motion_ != Motion::Dragged) return;
  rest();
  float speed = length(speed_);
  if (speed < kSlowest) speed = 0;
  // easedOut() begins at three times the average speed, so a glide covers a third of speed x time.
  Vec2 aim = speed > 0 ? innerPosition_ + speed_ * (kCoastSeconds / 3) : innerPosition_;
  Vec2 place = restingPlace(aim);
  if (place == innerPosition_) return;
  float seconds = speed > 0 ? 3 * distance(place, innerPosition_) / speed : kSpringSeconds;
  glideTo(place, std::clamp(seconds, kSpringSeconds, kCoastSeconds));
  coasting_ = motion_ == Motion::Gliding;
}

}  // namespace engine
