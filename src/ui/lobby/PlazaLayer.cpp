#include "ui/lobby/PlazaLayer.h"

#include "engine/scene/Director.h"
#include "engine/scene/Label.h"
#include "ui/GameHelper.h"
#include "ui/GameScene.h"
#include "ui/GameTools.h"
#include "ui/Ways.h"
#include "ui/lobby/DebtMessage.h"

PlazaLayer* PlazaLayer::create(GameScene* scene) {
  auto* lobby = new PlazaLayer(scene);
  return lobby->init() ? lobby : nullptr;
}

void PlazaLayer::switchToll(bool, int) {
  Ways::toLobby();
}

void PlazaLayer::enter() {
  BaseViewLayer::enter();
  setKeysEnabled(true);
  GameHelper::addLobbyBG(this, engine::kDesignWidth / engine::kDesignHeight, offCenter(0, 0));
  engine::Label* notice = GameTools::createLabel("The sea opens soon", 48, {255, 255, 255}, true);
  notice->setPosition(offCenter(0, 0));
  add(notice);
  add(new DebtMessage);
}

void PlazaLayer::keyPressed(engine::Key key) {
  if (key == engine::Key::Back) Ways::toLogin();
}
