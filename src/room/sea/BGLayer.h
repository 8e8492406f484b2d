#pragma once

#include <string>

#include "engine/scene/Sprite.h"
#include "ui/scene/BaseViewLayer.h"

// The sea behind the fish. At the end of a stage another one comes, uncovered from the right by the tide.
class BGLayer : public BaseViewLayer {
 public:
  static BGLayer* create(GameScene* scene);
  static std::string pictureOf(int id);

  void setNowBG(int id);
  // The next one is loaded while the old one still shows.
  void setPrepBG(int id);
  void move();

  // Shakes the sea when a large fish was caught.
  void ShakeScreen();
  // Lets the sea pulse when a bomb goes off.
  void fixBombDown();

 private:
  explicit BGLayer(GameScene* scene) : BaseViewLayer(scene) {}
  void moveFinish();

  engine::Ref<engine::Sprite> now_;
  int nowId_ = 0;
  int nextId_ = 0;
};
