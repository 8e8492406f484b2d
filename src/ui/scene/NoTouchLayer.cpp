#include "ui/scene/NoTouchLayer.h"

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

// Lies above message boxes, too, until its time is over and nobody taps on it.
class Parting : public NoTouchLayer {
 public:
  explicit Parting(float seconds) : left_(seconds) {}

  void enter() override {
    NoTouchLayer::enter();
    setTouchPriority(PopDialog::kTouchPriority);
    Scheduler::every({this, &Parting::pass}, 0);
  }
  bool touchBegan(const Touch& touch) override {
    touch_ = touch;
    held_ = 0;
    return true;
  }
  void touchMoved(const Touch& touch) override { touch_ = touch; }

 private:
  void pass(float dt) {
    constexpr float kLongestTap = 0.3f;  // s
    left_ -= dt;
    held_ += dt;
    bool isTouched = Touches::isFollowing(this);
    if (left_ > 0 || (isTouched && held_ < kLongestTap)) return;
    if (isTouched) Touches::press(touch_.finger, touch_.position);
    removeFromParent();
  }

  float left_;
  float held_ = 0;  // s, by the latest finger
  Touch touch_;
};

}  // namespace

NoTouchLayer* NoTouchLayer::create() {
  return make<NoTouchLayer>();
}

void NoTouchLayer::cover(Node* window, float seconds) {
  NoTouchLayer* layer = create();
  window->add(layer);
  layer->setTouchPriority(PopDialog::kTouchPriority);  // above message boxes, too
  layer->run(sequence({delay(seconds), removeSelf()}));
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
