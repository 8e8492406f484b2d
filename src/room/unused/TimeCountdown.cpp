#include "room/unused/TimeCountdown.h"

#include <cstdio>

#include "engine/base/Scheduler.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

using namespace engine;

namespace {
constexpr int kTextTag = 0;
}

TimeCountdown* TimeCountdown::create(Node* owner) {
  TimeCountdown* countdown = engine::make<TimeCountdown>();
  owner->add(countdown);
  return countdown;
}

void TimeCountdown::createCount(Kind kind, uint16_t seconds, Vec2 point) {
  Sprite* chest = Sprite::create(kind == kToCatch ? "catch_chesk_time.png" : "chesk_fadeout_time.png");
  chest->setPosition(point);
  add(chest);
  textPoint_ = point + Vec2{kind == kToCatch ? 40.0f : 22.0f, 0};
  left_ = seconds;
  updateText(left_);
  Scheduler::every({this, &TimeCountdown::step}, 1);
}

void TimeCountdown::step(float) {
  updateText(--left_);
}

void TimeCountdown::updateText(int seconds) {
  if (seconds <= 0) return removeFromParent();
  removeByTag(kTextTag);
  char text[16];
  std::snprintf(text, sizeof text, "%02d:%02d", seconds / 60, seconds % 60);
  Label* label = Label::create(text, "Arial", 26);
  label->setColor({255, 0, 0});
  label->setAnchor({0, 0.5f});
  label->setPosition(textPoint_);
  add(label, 1, kTextTag);
}
