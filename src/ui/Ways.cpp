#include "ui/Ways.h"

#include "ui/scene/GameLayer.h"
#include "ui/scene/GameScene.h"

Ways::Screens Ways::screens_;

void Ways::open(const Screens& screens) {
  screens_ = screens;
}

void Ways::toLogin() {
  show(screens_.login()->scene());
}

void Ways::toLobby(Turn turn) {
  show(screens_.lobby()->scene(), turn);
}

void Ways::toMatches() {
  screens_.matches();
}

void Ways::toRoom(int room) {
  screens_.room(false, room);
}

void Ways::straightToRoom(int room) {
  screens_.room(true, room);
}

void Ways::toPage(engine::Layer* page, Turn turn) {
  GameScene* scene = GameScene::create();
  scene->add(page);
  show(scene, turn);
}

void Ways::show(engine::Scene* scene, Turn turn) {
  engine::Touches::removeAll();
  if (turn == Turn::Flip) {
    engine::Director::replaceSceneWithFlip(scene);
  } else {
    engine::Director::replaceScene(scene);
  }
}
