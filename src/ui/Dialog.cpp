#include "ui/Dialog.h"

#include <algorithm>

#include "engine/action/Action.h"

using namespace engine;

namespace {

constexpr int kShadowTag = 39033;
constexpr uint8_t kShadowOpacity = 150;
constexpr float kShadowTime = 0.15f;  // s
constexpr float kSmall = 0.3f;        // the scale that a dialog grows from and shrinks to
constexpr float kPopTime = 0.3f;      // s
constexpr float kFadeInTime = 0.2f;   // s

}  // namespace

void Dialog::setInitalZOlder(int z) {
  if (z > 0) initialZ_ = z;
}

void Dialog::enter() {
  setTouchSwallows(true);
  setTouchPriority(kTouchPriority);
  setTouchEnabled(true);
  setKeysEnabled(true);
  LayoutLayer::enter();
  setZ(initialZ_);
  // The layer has left again if its layout is missing, and closes if fill() finds nothing to show.
  if (!parent() || isClosing()) return;
  // Puts the dialog above those that are already open there. Its backdrop lies between, and dims them, too.
  for (const Ref<Node>& other : parent()->children()) {
    auto* open = dynamic_cast<Dialog*>(other.get());
    if (open && open != this && open->initialZ_ == initialZ_) setZ(std::max(z(), open->z() + 2));
  }
  display(dims_);
}

void Dialog::leave() {
  removeShadow();
  LayoutLayer::leave();
}

void Dialog::keyPressed(Key key) {
  if (key == Key::Back) pressButton(cross_);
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
  if (!beginClosing()) return;
  if (shadow_) shadow_->run(engine::fadeOut(kPopTime));
  fadeOut(this, kPopTime);
  run(easeBackIn(scaleTo(kPopTime, kSmall)));
  run(sequence({delay(kPopTime), removeSelf()}));
}

void Dialog::addShadow() {
  if (!parent() || shadow_) return;
  ColorLayer* shadow = ColorLayer::create({0, 0, 0}, 0);
  shadow->run(fadeTo(kShadowTime, kShadowOpacity));
  parent()->add(shadow, z() - 1, kShadowTag);
  // Covers the whole screen, wherever the parent stands.
  shadow->setPosition(-parent()->toScreen({}));
  shadow_ = shadow;
}

void Dialog::removeShadow() {
  if (shadow_) shadow_->removeFromParent();
}
