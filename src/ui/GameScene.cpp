#include "ui/GameScene.h"

#include "app/bridge/JniSink.h"
#include "ui/PopDialog.h"
#include "ui/TouchEffectLayer.h"

namespace {

constexpr int kTouchEffectZ = 9999999;

}  // namespace

GameScene::GameScene() {
  notice::ShellToast.listen({this, &GameScene::showToast});
}

GameScene* GameScene::create() {
  return engine::make<GameScene>();
}

void GameScene::enter() {
  Scene::enter();
  add(TouchEffectLayer::create(), kTouchEffectZ);
}

void GameScene::showToast(const std::string& text) {
  PopDialog::createSimpleMsg(text);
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
