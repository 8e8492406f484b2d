#include "ui/scene/TouchEffectLayer.h"

#include "core/Notices.h"
#include "engine/action/Action.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stencil.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kFirstOfAll = PopDialog::kTouchPriority - 1;
constexpr int kSparksZ = 100;
constexpr float kSparksLife = 1;     // s
constexpr float kSpotlightLife = 2;  // s
constexpr float kSpotlightGrowth = 8;
constexpr uint8_t kDarkness = 190;  // the player can still make out the screen

}  // namespace

TouchEffectLayer::TouchEffectLayer() {
  notice::ShowGunShadow.listen({this, &TouchEffectLayer::onShowGunShadow});
}

TouchEffectLayer* TouchEffectLayer::create() {
  return make<TouchEffectLayer>();
}

void TouchEffectLayer::enter() {
  Layer::enter();
  setTouchEnabled(true);
}

void TouchEffectLayer::registerTouches() {
  Touches::add(this, kFirstOfAll, false);
}

bool TouchEffectLayer::touchBegan(const Touch& touch) {
  Particles* sparks = Particles::create("chumo.plist");
  sparks->setPosition(touch.start);
  add(sparks, kSparksZ);
  sparks->run(sequence({delay(kSparksLife), removeSelf()}));
  return true;
}

void TouchEffectLayer::onShowGunShadow(Vec2 cannon) {
  Sprite* disc = Sprite::create("yuan.png");
  disc->setPosition(cannon);
  disc->run(easeExponentialIn(scaleTo(kSpotlightLife, kSpotlightGrowth)));
  Stencil* darkness = Stencil::create(disc);
  darkness->setInverted(true);
  darkness->add(ColorLayer::create({0, 0, 0}, kDarkness));
  add(darkness);
  darkness->run(sequence({delay(kSpotlightLife), removeSelf()}));
}
