#include "ui/effects/LongPress.h"

#include <cmath>

#include "engine/base/Scheduler.h"
#include "ui/LayoutLayer.h"

using namespace engine;

LongPress* LongPress::create(const Handler<>& held, float seconds) {
  LongPress* press = make<LongPress>();
  press->held_ = held;
  press->seconds_ = seconds;
  press->setTouchPriority(LayoutLayer::kTouchPriority);  // what opens over its window gets touches first
  press->setTouchEnabled(true);
  return press;
}

bool LongPress::touchBegan(const Touch&) {
  Scheduler::once({this, &LongPress::ring}, seconds_);
  return true;
}

void LongPress::touchMoved(const Touch& touch) {
  constexpr float kStill = 20;  // points that a finger may tremble
  Vec2 way = touch.position - touch.start;
  if (std::hypot(way.x, way.y) > kStill) Scheduler::stop({this, &LongPress::ring});
}

void LongPress::touchEnded(const Touch&) {
  Scheduler::stop({this, &LongPress::ring});
}

void LongPress::ring(float) {
  held_();
}
