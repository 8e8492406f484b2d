#include <gtest/gtest.h>

#include "TestFolders.h"
#include "app/App.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/sound/Sound.h"
#include "support/Listener.h"
#include "support/TemporaryFolder.h"
#include "ui/login/GameLogoLayer.h"
#include "ui/login/LoginBaseLayer.h"

using namespace engine;

namespace {

// The whole game as the phone starts it, without a window.
class StartTest : public testing::Test {
 protected:
  StartTest() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Clock::startScripted(1772445600);  // 2026-03-02
    Files::setRoot(BUILD_FOLDER);
    Files::setWritablePath(folder_.path());
  }
  void pass(int frames) {
    for (; frames > 0; --frames) Director::step(Director::kFrameTime, false);
  }

  TemporaryFolder folder_;
  Listener<> returns_{notice::BackGame};
};

}  // namespace

TEST_F(StartTest, TheLogoLeadsToTheLoginWhateverTheNetworkDoes) {
  App::start();
  EXPECT_EQ(returns_.heard, 1);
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
  int returns = returns_.heard;
  int64_t before = Clock::milliseconds();
  App::toBackground();
  pass(10);
  EXPECT_EQ(Clock::milliseconds(), before);
  EXPECT_FALSE(Sound::isMusicPlaying());
  SoundHelper::setUp.music = false;
  App::toForeground();
  EXPECT_EQ(returns_.heard, returns + 1);
  EXPECT_FALSE(Sound::isMusicPlaying());
  SoundHelper::setUp.music = true;
  App::toBackground();
  App::toForeground();
  EXPECT_TRUE(Sound::isMusicPlaying());
}
