#include "ui/scene/NoTouchLayer.h"

#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "ui/LayoutLayer.h"

using namespace engine;

NoTouchLayer* NoTouchLayer::create() {
  return make<NoTouchLayer>();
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
