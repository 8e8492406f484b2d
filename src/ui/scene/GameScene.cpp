#include "ui/scene/GameScene.h"

#include "app/bridge/JniSink.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/draw/Picture.h"
#include "engine/sound/Sound.h"
#include "ui/PopDialog.h"
#include "ui/scene/TouchEffectLayer.h"

namespace {

constexpr int kTouchEffectZ = 9999999;
constexpr int kSignatureErrorText = 54;

}  // namespace

GameScene::GameScene() {
  notice::ShellToast.listen({this, &GameScene::showToast});
  notice::SIGNERROR.listen({this, &GameScene::showSignatureError});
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

void GameScene::showSignatureError() {
  if (signatureError_) return;
  signatureError_ =
      PopDialog::createOk(FileString::getStringByID(kSignatureErrorText), {this, &GameScene::EndGame});
}

void GameScene::EndGame(engine::Node*) {
  engine::Pictures::dropAll();
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->stopBackMusic();
  engine::Sound::end();
  engine::Director::end();
  JniSink::share()->ExitGame();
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
