#include "GameView/SmallGame/fruit/Ring.h"

#include "GameView/SmallGame/fruit/GameLogic.h"
#include "engine/base/Scheduler.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr float kFlash = 3;  // s in which the lamps blink five times

}  // namespace

bool Ring::init() {
  bulbs_ = Sprite::create("Fruit_light1.png");
  bulbs_->setPosition((Box::placeOf(0) + Box::placeOf(12)) * 0.5f);
  add(bulbs_);
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    Box* box = Box::create("Fruit_purpleBox.png");
    box->setPos(lamp);
    add(box);
    lamps_.push_back(box);
  }
  light_ = Box::create("Fruit_box0.png");
  light_->setPos(0);
  add(light_, 1);
  setBulbs(kAtRest);
  clear();
  rest();
  return true;
}

void Ring::setBulbs(float period) {
  Scheduler::every({this, &Ring::changeBulbs}, period);
}

void Ring::changeBulbs(float) {
  second_ = !second_;
  bulbs_->setPicture(second_ ? "Fruit_light2.png" : "Fruit_light1.png");
}

void Ring::runTo(int lamp, const Handler<>& arrived) {
  start(lamp, {"Fruit_box1.png", "Fruit_box2.png", "Fruit_box3.png"}, arrived, false);
}

void Ring::runTrain(int lamp, int length, const Handler<>& arrived) {
  start(lamp, std::vector<const char*>(length - 1, "Fruit_box0.png"), arrived, true);
}

void Ring::start(int lamp, const std::vector<const char*>& trail, const Handler<>& arrived, bool silent) {
  clear();
  for (const char* picture : trail) {
    Box* box = Box::create(picture);
    box->setPos(light_->lamp());
    add(box);
    trail_.push_back(box);
  }
  Box::Watcher watcher{{this, &Ring::follow}, {}, arrived};
  if (!silent) watcher.creeps = {this, &Ring::dropTrail};
  light_->runBox(light_->lamp(), lamp, watcher, silent);
}

void Ring::follow() {
  for (size_t k = 0; k < trail_.size(); ++k) trail_[k]->setPos(light_->lamp() - 1 - static_cast<int>(k));
}

void Ring::dropTrail() {
  for (Box* box : trail_) box->removeFromParent();
  trail_.clear();
}

void Ring::rest() {
  light_->changeBlinkSpeed(light_->lamp());
}

void Ring::flashAll() {
  light_->boxDown();
  light_->setVisible(false);
  for (Box* lamp : lamps_) lamp->boxBlink(kFlash);
}

void Ring::light(int lamp) {
  lamps_[lamp]->boxDown();
}

void Ring::clear() {
  dropTrail();
  for (Box* lamp : lamps_) {
    lamp->boxDown();
    lamp->setVisible(false);
  }
}

}  // namespace Fruit
