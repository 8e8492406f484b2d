// Actions that happen at once, and two that take time: waiting and blinking.

#include <cmath>
#include <functional>

#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"

namespace engine {
namespace {

class Moment : public Action {
 public:
  explicit Moment(std::function<void(Node*)> what) : what_(std::move(what)) {}

  float advance(float dt) override {
    what_(node());
    return dt;
  }

 private:
  std::function<void(Node*)> what_;
};

class Delay : public TimedAction {
 public:
  using TimedAction::TimedAction;
  void update(float) override {}
};

class Blink : public TimedAction {
 public:
  Blink(float seconds, int times) : TimedAction(seconds), times_(times) {}

  void start(Node* node) override {
    TimedAction::start(node);
    wasVisible_ = node->isVisible();
  }

  void update(float progress) override {
    float part = progress * static_cast<float>(times_);
    bool secondHalf = part - std::floor(part) >= 0.5f;
    node()->setVisible(progress == 1 ? wasVisible_ : secondHalf);
  }

 private:
  int times_;
  bool wasVisible_ = true;
};

}  // namespace

Action* place(Vec2 position) {
  return new Moment([=](Node* node) { node->setPosition(position); });
}

Action* show() {
  return new Moment([](Node* node) { node->setVisible(true); });
}

Action* hide() {
  return new Moment([](Node* node) { node->setVisible(false); });
}

Action* flipX(bool flipped) {
  return new Moment([=](Node* node) {
    if (auto* sprite = dynamic_cast<Sprite*>(node)) sprite->setFlipped(flipped, sprite->isFlippedY());
  });
}

Action* flipY(bool flipped) {
  return new Moment([=](Node* node) {
    if (auto* sprite = dynamic_cast<Sprite*>(node)) sprite->setFlipped(sprite->isFlippedX(), flipped);
  });
}

Action* removeSelf(bool cleanUp) {
  return new Moment([=](Node* node) { node->removeFromParent(cleanUp); });
}

Action* call(const Handler<>& handler) {
  return new Moment([=](Node*) { handler(); });
}

Action* call(const Handler<Node*>& handler) {
  return new Moment([=](Node* node) { handler(node); });
}

Action* call(const Handler<void*>& handler, void* value) {
  return new Moment([=](Node*) { handler(value); });
}

Action* call(const Handler<Node*, void*>& handler, void* value) {
  return new Moment([=](Node* node) { handler(node, value); });
}

Action* delay(float seconds) {
  return new Delay(seconds);
}

Action* blink(float seconds, int times) {
  return new Blink(seconds, times);
}

}  // namespace engine
