#include "room/sea/RippleLayer.h"

#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Batch.h"
#include "engine/scene/Sprite.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr Size kTile = {567.876f, 312.076f};  // points
constexpr uint8_t kOpacity = 95;

}  // namespace

RippleLayer* RippleLayer::create(GameScene* scene) {
  return new RippleLayer(scene);
}

void RippleLayer::enter() {
  if (isRunning()) return;
  BaseViewLayer::enter();
  Batch* light = Batch::create("shuibowen.png");
  light->setBlend(Blend::Additive);
  add(light, 0, 0);
  for (float x = kTile.width / 2; x - kTile.width / 2 < right() - 1; x += kTile.width) {
    for (float y = kTile.height / 2; y - kTile.height / 2 < top(); y += kTile.height) {
      Sprite* tile = Sprite::create("wave_frame_01.png");
      tile->setScale(kTile.width / tile->size().width, kTile.height / tile->size().height);
      tile->setOpacity(kOpacity);
      tile->setPosition({x, y});
      tile->run(forever(animate(GameTools::GetAnimationByName("WaveAni"))));
      light->add(tile);
    }
  }
}
