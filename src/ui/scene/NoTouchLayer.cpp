#include "ui/scene/NoTouchLayer.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

// Lies above message boxes, too, until its time is over and nobody has tapped on it for a moment: who taps on
// means what lay there before, and hasn't seen yet what lies there now.
class Cover : public NoTouchLayer {
 public:
  explicit Cover(float seconds) : left_(seconds) {}

  void enter() override {
    NoTouchLayer::enter();
    setTouchPriority(PopDialog::kTouchPriority);
    Scheduler::every({this, &Cover::pass}, 0);
  }
  bool touchBegan(const Touch&) override {
    left_ = std::max(left_, kSecondTap);
    return true;
  }

 protected:
  virtual void pass(float dt) {
    if ((left_ -= dt) <= 0) removeFromParent();
  }

  float left_;
};

// Over the scene, when a window goes. After its first time it only minds who taps on at the same place.
class Parting : public Cover {
 public:
  explicit Parting(float seconds) : Cover(seconds), first_(seconds) {}

  bool touchBegan(const Touch& touch) override {
    constexpr float kOnePlace = 40;  // points
    bool isThere = distance(touch.position, place_) <= kOnePlace;
    if (isThere) place_ = touch.position;
    return (isThere || first_ > 0) && Cover::touchBegan(touch);
  }

 private:
  void pass(float dt) override {
    first_ -= dt;
    if (left_ <= dt) Touches::beginAnew(this);  // a finger that stays
    Cover::pass(dt);
  }

  float first_;
  Vec2 place_ = Touches::latest();
};

}  // namespace

NoTouchLayer* NoTouchLayer::create() {
  return make<NoTouchLayer>();
}

void NoTouchLayer::cover(Node* window, float seconds) {
  window->add(new Cover(seconds));
}

void NoTouchLayer::coverScene(float seconds) {
  if (Scene* scene = Director::runningScene()) scene->add(new Parting(seconds));
}

void NoTouchLayer::enter() {
  Layer::enter();
  setZ(100);
  setTouchSwallows(true);
  setTouchPriority(LayoutLayer::kTouchPriority);
  setTouchEnabled(true);
}

void NoTouchLayer::AddWait() {
  add(ColorLayer::create({50, 50, 50}, 100));
  Sprite* wheel = Sprite::create("waiting.png");
  wheel->setPosition({568, 340});
  add(wheel);
  wheel->run(forever(rotateBy(1, 100)));
}
