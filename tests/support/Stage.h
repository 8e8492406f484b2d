#pragma once

#include <gtest/gtest.h>

#include "TestFolders.h"
#include "app/App.h"
#include "app/PlayerFeatures.h"
#include "core/config/Settings.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "support/TemporaryFolder.h"
#include "ui/scene/GameLayer.h"
#include "ui/scene/GameScene.h"

// The game of a new player, without a window. A test adds the screen that it plays with to `layer_`.
class Stage : public testing::Test {
 protected:
  static constexpr float kFrame = engine::Director::kFrameTime;

  Stage() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Clock::startScripted(1772445600);  // 2026-03-02
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path());
    App::findResources();
    App::openWays();
    PlayerFeatures::start();
    scene_ = GameScene::create();
    layer_ = new GameLayer(scene_.get());
    scene_->add(layer_);
    engine::Director::replaceScene(scene_.get());
    pass(2 * kFrame);
  }

  // Otherwise the game would go on saving into the folder while it is deleted.
  ~Stage() override { engine::Files::flush(); }

  void pass(float seconds) {
    for (float left = seconds; left > kFrame / 2; left -= kFrame) engine::Director::step(kFrame, false);
  }
  void press(engine::Vec2 point, int finger = 0) {
    engine::Touches::press(finger, point);
    pass(kFrame);
  }
  void move(engine::Vec2 point) {
    engine::Touches::move(0, point);
    pass(kFrame);
  }
  void release(engine::Vec2 point, int finger = 0) {
    engine::Touches::release(finger, point);
    pass(kFrame);
  }
  void tap(engine::Vec2 point) {
    press(point);
    pass(0.1f - kFrame);  // as long as a quick tap takes
    release(point);
  }

  TemporaryFolder folder_;
  engine::Ref<GameScene> scene_;
  GameLayer* layer_;
};

// Takes touches as a screen or a dialog does, and counts them.
class TouchCounter : public engine::Layer {
 public:
  explicit TouchCounter(int priority) {
    setTouchPriority(priority);
    setTouchSwallows(true);
    setTouchEnabled(true);
  }
  bool touchBegan(const engine::Touch&) override {
    ++touches;
    return true;
  }
  int touches = 0;
};
