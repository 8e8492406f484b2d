#include "ui/GameScene.h"

#include "ui/PopDialog.h"
#include "ui/TouchEffectLayer.h"

namespace {

constexpr int kTouchEffectZ = 9999999;

}  // namespace

GameScene* GameScene::create() {
  return engine::make<GameScene>();
}

void GameScene::enter() {
  Scene::enter();
  add(TouchEffectLayer::create(), kTouchEffectZ);
}

void GameScene::RemoveAlertMessageLayer(bool animate) {
  for (PopDialog* box : PopDialog::boxesOn(this)) {
    if (animate) {
      box->close();
    } else {
      box->removeFromParent();
    }
  }
}
