#include "engine/sound/Sound.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "TestFolders.h"
#include "core/SoundHelper.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"

namespace {

class SoundTest : public testing::Test {
 protected:
  SoundTest() {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Clock::startScripted(1772445600);
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setSearchPaths({"lumaroke/ogg", "lumaroke/GameMusic"});
  }

  // How many effects start while `act` runs: each has the next number.
  template <class Act>
  int starts(Act act) {
    int before = engine::Sound::playEffect("10.ogg");
    act();
    return engine::Sound::playEffect("10.ogg") - before - 1;
  }

  SoundHelper* sounds_ = SoundHelper::sharedEngine();
};

}  // namespace

TEST_F(SoundTest, LimitedEffectsSoundOnceInThreeTenthsOfASecond) {
  EXPECT_EQ(starts([&] {
              sounds_->playEffectLimit(10);
              engine::Clock::advance(0.1);
              sounds_->playEffectLimit(10);
            }),
            1);
  engine::Clock::advance(0.3);
  EXPECT_EQ(starts([&] { sounds_->playEffectLimit(10); }), 1);
  EXPECT_EQ(starts([&] { sounds_->playEffectProtect(13, 3); }), 1);
  engine::Clock::advance(2);
  EXPECT_EQ(starts([&] { sounds_->playEffectLimit(10); }), 0);
  engine::Clock::advance(2);
  EXPECT_EQ(starts([&] { sounds_->playEffectLimit(10); }), 1);
}

TEST_F(SoundTest, TheSwitchSilencesNumbersButNotFiles) {
  sounds_->stopGameEffects();
  sounds_->stopGameEffects();  // twice: the player's choice must come back all the same
  EXPECT_EQ(starts([&] { sounds_->playEffect(10); }), 0);
  EXPECT_EQ(starts([&] { sounds_->playOgg(10); }), 1);
  sounds_->resumeGameEffects();
  EXPECT_TRUE(SoundHelper::bOpenEffect());
  EXPECT_EQ(starts([&] { sounds_->playEffect(10); }), 1);
  sounds_->setWheelGame(true);
  EXPECT_EQ(starts([&] { sounds_->playEffect(10); }), 0);
}
