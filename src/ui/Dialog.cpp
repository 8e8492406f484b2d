#include "ui/Dialog.h"

#include "engine/action/Action.h"
#include "engine/ui/Layouts.h"
#include "ui/GameScoreProxy.h"
#include "ui/LayoutGroup.h"
#include "ui/NodeTrees.h"

using namespace engine;

namespace {

constexpr int kShadowTag = 39033;
constexpr uint8_t kShadowOpacity = 150;
constexpr float kShadowTime = 0.15f;  // s
constexpr float kSmall = 0.3f;        // the scale it grows from and shrinks to
constexpr float kPopTime = 0.3f;      // s
constexpr float kFadeInTime = 0.2f;   // s

}  // namespace

bool Dialog::setJsonFile(const std::string& name, int z, int tag) {
  Widget* root = name.empty() ? Widget::create() : Layouts::load(name);
  if (!root) {
    removeFromParent();
    return false;
  }
  root_ = root;
  group_ = addCentred(this, root, kTouchPriority, z, tag);
  return true;
}

void Dialog::setInitalZOlder(int z) {
  if (z > 0) initialZ_ = z;
}

void Dialog::enter() {
  Layer::enter();
  setZ(initialZ_);
  setTouchSwallows(true);
  setTouchPriority(kTouchPriority);
  setTouchEnabled(true);
}

void Dialog::leave() {
  removeShadow();
  Layer::leave();
  GameScoreProxy::share()->stopCallback(this);
}

void Dialog::display(bool shadow) {
  if (shadow) addShadow();
  popIn(1);
}

void Dialog::popIn(float scale) {
  setScale(kSmall);
  run(easeBackOut(scaleTo(kPopTime, scale)));
  fadeIn(this, kFadeInTime);
}

void Dialog::destroy() {
  stopAllNodeTouch(this);
  fadeOut(this, kPopTime);
  run(easeBackIn(scaleTo(kPopTime, kSmall)));
  run(sequence({delay(kPopTime), removeSelf()}));
}

void Dialog::addShadow() {
  if (!parent()) return;
  ColorLayer* shadow = ColorLayer::create({0, 0, 0}, 0);
  shadow->run(fadeTo(kShadowTime, kShadowOpacity));
  parent()->add(shadow, z() - 1, kShadowTag);
  // Over the whole screen, wherever the parent stands.
  shadow->setPosition(-parent()->toScreen({}));
  shadow_ = shadow;
}

void Dialog::removeShadow() {
  if (shadow_) shadow_->removeFromParent();
}

void Dialog::fadeIn(Node* node, float seconds) {
  nodetrees::fadeIn(node, seconds);
}

void Dialog::fadeOut(Node* node, float seconds) {
  nodetrees::fadeOut(node, seconds);
}

void Dialog::breakOut(Node* node, float seconds) {
  nodetrees::breakOut(node, seconds);
}

void Dialog::stopAllNodeTouch(Node* node) {
  nodetrees::stopAllNodeTouch(node);
}

void Dialog::addAllButtonListener(Node* node, const Widget::TouchListener& handler) {
  nodetrees::addAllButtonListener(node, handler);
}
