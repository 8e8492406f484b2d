// A monkey at the phone: it taps, drags, holds and presses back at random through every screen. The same seed
// does the same again. MONKEY_TOUCHES and MONKEY_SEED make it play longer, or another game.

#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "TestFolders.h"
#include "app/App.h"
#include "core/ScriptWords.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"
#include "support/TemporaryFolder.h"
#include "ui/GameLayer.h"
#include "ui/StudioLayer.h"

using engine::Director;
using engine::Shell;
using engine::Touches;
using engine::Vec2;

namespace {

constexpr int kLeaveGame = 20102;
constexpr int kToast = 20106;
constexpr int kTouchesBetweenLooksForTheDoor = 400;
constexpr int kMostBackKeys = 30;  // that lead from anywhere out of the game
constexpr int kDrawnFrame = 100;   // one in so many

int fromEnvironment(const char* name, int missing) {
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : missing;
}

class Monkey {
 public:
  explicit Monkey(unsigned seed) : random_(seed) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Clock::startScripted(1772445600);  // 2026-03-02
    engine::Random::setRunSeed(seed);
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path());
    // The channel that offers updates, so that there are message boxes to play with.
    engine::Files::makeFolder("FishDownload");
    engine::Files::write("FishDownload/Channel.json", "{\"channel\": 502}");
    // A phone that does what it is told now and then, and never lets the monkey leave.
    Shell::connect(
        [this](int number, const std::string& text) {
          if (number == kLeaveGame) {
            ++leaves_;
          } else if (below(3) > 0) {
            Shell::callBack(number, below(2) ? "1" : text);
          } else {
            Shell::callBack(kToast, "The phone has something to say.");
          }
        },
        [this](int, const std::string&) {
          return below(9) ? std::optional(below(2) ? "1.0.0.0" : "0.9") : std::nullopt;
        });
  }

  void touch() {
    Vec2 point = somewhere();
    switch (below(12)) {
      case 0:
        Director::pressKey(below(4) ? engine::Key::Back : engine::Key::Menu);
        break;
      case 1:  // two fingers
        Touches::press(1, somewhere());
        pass(below(5));
        [[fallthrough]];
      case 2:
      case 3:  // a drag
        Touches::press(0, point);
        for (int moves = 1 + below(8); moves > 0; --moves) {
          pass(1);
          point = {point.x + static_cast<float>(below(161) - 80),
                   point.y + static_cast<float>(below(161) - 80)};
          Touches::move(0, point);
        }
        break;
      case 4:  // a long hold
        Touches::press(0, point);
        pass(below(90));
        break;
      default:
        Touches::press(0, point);
        pass(1);
    }
    Touches::release(0, point);
    Touches::release(1, point);
    pass(1 + below(40));
  }

  // Pressing back again and again ends the game, wherever one is.
  bool findsTheDoor() {
    int before = leaves_;
    for (int presses = 0; presses < kMostBackKeys && leaves_ == before; ++presses) {
      Director::pressKey(engine::Key::Back);
      pass(60);
    }
    return leaves_ > before;
  }

  void pass(int frames) {
    for (; frames > 0; --frames) Director::step(Director::kFrameTime, ++frame_ % kDrawnFrame == 0);
  }

 private:
  int below(int n) { return static_cast<int>(random_() % static_cast<unsigned>(n)); }
  Vec2 somewhere() { return {static_cast<float>(below(1136)), static_cast<float>(below(640))}; }

  std::mt19937 random_;
  TemporaryFolder folder_;
  int leaves_ = 0;
  int frame_ = 0;
};

}  // namespace

TEST(Monkey, BreaksNothingAndAlwaysFindsTheDoor) {
  int touches = fromEnvironment("MONKEY_TOUCHES", 3000);
  // The shell's answers may still come when the test is over.
  static Monkey monkey(static_cast<unsigned>(fromEnvironment("MONKEY_SEED", 1)));
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(30);
  for (int done = 1; done <= touches; ++done) {
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    if (done % kTouchesBetweenLooksForTheDoor == 0) {
      ASSERT_TRUE(monkey.findsTheDoor()) << "after " << done << " touches";
    }
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST(Monkey, PlaysCardsAndLeavesAtEveryMoment) {
  static Monkey monkey(static_cast<unsigned>(fromEnvironment("MONKEY_SEED", 1)));
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  for (int touches = fromEnvironment("MONKEY_TOUCHES", 2000); touches > 0; --touches) {
    auto* screen = Director::runningScene()->find<GameLayer>();
    if (screen && !screen->find<Fruit::StudioLayer>()) {
      ScriptWords::doGive("gold", ScriptValues("1000000"));
      screen->add(ScriptWords::doOpen("CardMainLayer", ScriptValues("")));
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding());
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}
