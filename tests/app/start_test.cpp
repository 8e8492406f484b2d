#include <gtest/gtest.h>

#include "TestFolders.h"
#include "app/App.h"
#include "core/CGlobalUnits.h"
#include "core/NotificationCenter.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/sound/Sound.h"
#include "support/TemporaryFolder.h"
#include "ui/login/GameLogoLayer.h"
#include "ui/login/LoginBaseLayer.h"

using namespace engine;

namespace {

struct Listener : Object {
  int returns = 0;
  void cameBack(void*) { ++returns; }
};

// The whole game as the phone starts it, without a window.
class StartTest : public testing::Test {
 protected:
  StartTest() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Clock::startScripted(1772445600);  // 2026-03-02
    Files::setRoot(BUILD_FOLDER);
    Files::setWritablePath(folder_.path());
    NotificationCenter::share()->addObserver({listener_.get(), &Listener::cameBack}, "BackGame");
  }
  void pass(int frames) {
    for (; frames > 0; --frames) Director::step(Director::kFrameTime, false);
  }

  TemporaryFolder folder_;
  Ref<Listener> listener_ = new Listener;
};

}  // namespace

TEST_F(StartTest, TheLogoLeadsToTheLoginWhateverTheNetworkDoes) {
  App::start();
  EXPECT_EQ(listener_->returns, 1);
  pass(1);
  EXPECT_NE(Director::runningScene()->find<GameLogoLayer>(), nullptr);
  pass(10);
  EXPECT_NE(Director::runningScene()->find<LoginBaseLayer>(), nullptr);
}

TEST_F(StartTest, WhatWasDownloadedHidesTheGamesOwnFile) {
  App::findResources();
  std::string own = Files::fullPath("GameConfig.ini");
  EXPECT_TRUE(own.starts_with(BUILD_FOLDER)) << own;
  Files::makeFolder("FishDownload");
  Files::write("FishDownload/GameConfig.ini", "[OPEN]\n");
  EXPECT_EQ(Files::fullPath("GameConfig.ini"), Files::writablePath() + "FishDownload/GameConfig.ini");
}

TEST_F(StartTest, InTheBackgroundNothingMovesAndOnlyWhatIsSwitchedOnSoundsAfterwards) {
  App::start();
  pass(30);
  Sound::playMusic("6.mp3", true);
  int returns = listener_->returns;
  int64_t before = Clock::milliseconds();
  App::toBackground();
  pass(10);
  EXPECT_EQ(Clock::milliseconds(), before);
  EXPECT_FALSE(Sound::isMusicPlaying());
  g_GlobalUnits.setUp.music = false;
  App::toForeground();
  EXPECT_EQ(listener_->returns, returns + 1);
  EXPECT_FALSE(Sound::isMusicPlaying());
  g_GlobalUnits.setUp.music = true;
  App::toBackground();
  App::toForeground();
  EXPECT_TRUE(Sound::isMusicPlaying());
}
