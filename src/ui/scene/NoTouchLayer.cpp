#include "ui/scene/NoTouchLayer.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr float kTapping = 0.3f;  // s from one tap to the next, at most

// Lies above message boxes, too, until its time is over and nobody has tapped on it for a moment. Over the
// scene it only takes who taps on where he has tapped before.
class Cover : public NoTouchLayer {
 public:
  explicit Cover(float seconds, Vec2 place = Touches::latest()) : left_(seconds), place_(place) {}

  void enter() override {
    NoTouchLayer::enter();
    setTouchPriority(PopDialog::kTouchPriority);
    Scheduler::every({this, &Cover::pass});
  }
  bool touchBegan(const Touch& touch) override {
    constexpr float kOnePlace = 40;  // points
    if (isOverScene() && distance(touch.position, place_) > kOnePlace) return false;
    place_ = touch.position;  // fingers drift
    goOn();
    return true;
  }
  void touchEnded(const Touch&) override { goOn(); }

 private:
  bool isOverScene() const { return parent() == Director::runningScene(); }
  void goOn() { left_ = std::max(left_, kTapping); }

  void pass(float dt) {
    left_ -= dt;
    if (left_ > 0) return;
    // On a window, a finger that stays would press a button when it lifts.
    if (isOverScene()) Touches::beginAnew(this);
    removeFromParent();
  }

  float left_;
  Vec2 place_;
};

}  // namespace

NoTouchLayer* NoTouchLayer::create() {
  return make<NoTouchLayer>();
}

void NoTouchLayer::cover(Node* window, float seconds) {
  window->add(new Cover(seconds));
}

void NoTouchLayer::coverScene() {
  coverPlace(Touches::latest(), kTapping);
}

void NoTouchLayer::coverPlace(Vec2 place, float seconds) {
  if (Scene* scene = Director::runningScene()) scene->add(new Cover(seconds, place));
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
