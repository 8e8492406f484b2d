// A monkey at the phone: it taps, drags, holds and presses back at random through every screen. The same seed
// does the same again. MONKEY_TOUCHES and MONKEY_SEED make it play longer, or differently.

#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "TestFolders.h"
#include "activities/calendar/Events.h"
#include "activities/list/HolidayActiveLayer.h"
#include "app/App.h"
#include "app/bridge/ShellCommands.h"
#include "core/ScriptWords.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/shell/Shell.h"
#include "progression/bag/GemHelper.h"
#include "room/SingleGameLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "store/shop/StoreDialog.h"
#include "support/TemporaryFolder.h"
#include "ui/LayoutLayer.h"
#include "ui/StudioLayer.h"
#include "ui/Ways.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberScroll.h"
#include "ui/scene/GameLayer.h"
#include "ui/scene/GameScene.h"

using engine::Director;
using engine::Shell;
using engine::Touches;
using engine::Vec2;

namespace {

constexpr int kTouchesBetweenLooksForTheDoor = 400;
constexpr int kMostBackKeys = 30;  // this many lead out of the game from any screen
constexpr int kDrawnFrame = 100;   // one frame in this many is drawn

int fromEnvironment(const char* name, int missing) {
  const char* value = std::getenv(name);
  return value ? std::atoi(value) : missing;
}

int64_t savedGold() {
  UserScoreStatus saved;
  UserScoreHelper::CharToUserScore(saved, LocalDataHelper::GetUserScore());
  return saved.lScore;
}

// Whether the numbers below the node that show the player's gold are right. Those that still roll don't
// count.
bool showsTrueGold(const engine::Node& node) {
  for (const auto& child : node.children()) {
    auto* roll = dynamic_cast<const NumberScroll*>(child.get());
    bool own = roll && roll->type() == GameScoreProxy::ownScore();
    if (own && !roll->CheckRun() && node.shownText() != std::to_string(ownGold())) return false;
    if (!showsTrueGold(*child)) return false;
  }
  return true;
}

class Monkey {
 public:
  // One touch in `keys` comes with a key of the phone.
  explicit Monkey(int keys) : Monkey(keys, static_cast<unsigned>(fromEnvironment("MONKEY_SEED", 1))) {}

  Monkey(int keys, unsigned seed) : keys_(keys), random_(seed) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    engine::Clock::startScripted(1772445600);  // 2026-03-02
    engine::Random::setRunSeed(seed);
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path());
    // The channel that offers updates, so that there are message boxes to play with.
    engine::Files::makeFolder("FishDownload");
    engine::Files::write("FishDownload/Channel.json", "{\"channel\": 502}");
    // A phone that usually does what it is told, and never lets the monkey leave.
    Shell::connect(
        [this](int number, const std::string& text) {
          if (number == ShellCommand::LeaveGame) {
            ++leaves_;
          } else if (below(3) > 0) {
            Shell::callBack(number, below(2) ? "1" : text);
          } else {
            Shell::callBack(ShellAnswer::Toast, "The phone has something to say.");
          }
        },
        [this](int question, const std::string&) -> std::optional<std::string> {
          // The game asks for this whenever it saves, and the real clock decides when that is. A random
          // answer would make each run different.
          if (question == ShellCommand::DeviceId) return "monkey";
          return below(9) ? std::optional(below(2) ? "1.0.0.0" : "0.9") : std::nullopt;
        });
  }

  void touch() {
    Vec2 point = somewhere();
    if (below(keys_) == 0) Director::pressKey(below(4) ? engine::Key::Back : engine::Key::Menu);
    switch (below(11)) {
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
      case 5:  // two thumbs in turn, and the second comes before the first has lifted
        Touches::press(0, point);
        pass(4);
        Touches::press(1, somewhere());
        pass(2);
        Touches::release(0, point);
        pass(4);
        break;
      case 6:  // a tap that trembles
        Touches::press(0, point);
        for (int moves = 3; moves > 0; --moves) {
          pass(2);
          point = {point.x + static_cast<float>(below(5) - 2), point.y + static_cast<float>(below(5) - 2)};
          Touches::move(0, point);
        }
        break;
      default:
        Touches::press(0, point);
        pass(6);
    }
    Touches::release(0, point);
    Touches::release(1, point);
    pass(1 + below(40));
  }

  // Whether pressing back again and again leaves the game.
  bool findsTheDoor() {
    int before = leaves_;
    for (int presses = 0; presses < kMostBackKeys && leaves_ == before; ++presses) {
      Director::pressKey(engine::Key::Back);
      pass(60);
    }
    return leaves_ > before;
  }

  // Whether the screen, the server and the saved state show the same gold once no coin flies and no number
  // rolls. The screen isn't checked while a page or a window is open: a stake may lie in the page's own till,
  // and below a window the room's number stands still.
  bool booksAgree() {
    if (savedGold() != ownGold()) return false;
    constexpr int kLongestBurst = 700;  // frames, of a wheel that turns and a prize that is celebrated
    for (int frames = 0; frames < kLongestBurst; ++frames) {
      engine::Scene* scene = Director::runningScene();
      auto* coins = scene->find<GoldIconLayer>();
      if (LayoutLayer::isAnyInTheWay() || (coins && !coins->live().empty()) || showsTrueGold(*scene))
        return true;
      pass(1);
    }
    return false;
  }

  void pass(int frames) {
    for (; frames > 0; --frames) Director::step(Director::kFrameTime, ++frame_ % kDrawnFrame == 0);
  }

 private:
  int below(int n) { return static_cast<int>(random_() % static_cast<unsigned>(n)); }
  Vec2 somewhere() { return {static_cast<float>(below(1136)), static_cast<float>(below(640))}; }

  int keys_;
  std::mt19937 random_;
  TemporaryFolder folder_;
  int leaves_ = 0;
  int frame_ = 0;
};

}  // namespace

TEST(Monkey, BreaksNothingAndAlwaysFindsTheDoor) {
  int touches = fromEnvironment("MONKEY_TOUCHES", 3000);
  // The shell's answers may still come when the test is over.
  static Monkey monkey(12);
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

TEST(Monkey, PlaysEveryRoomAndGameAndTheBooksAgree) {
  constexpr int kRooms = 5;
  constexpr int kGames = 9;
  constexpr int kTouchesInAPlace = 60;
  static Monkey monkey(150);
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  int touches = fromEnvironment("MONKEY_TOUCHES", (kRooms + kGames) * kTouchesInAPlace);
  for (int done = 0; done < touches; ++done) {
    int place = done / kTouchesInAPlace % (kRooms + kGames) + 1;
    if (done % kTouchesInAPlace == 0) {
      ScriptWords::doGive("gold", ScriptValues("300000"));
      if (place <= kRooms) {
        Ways::show(SingleGameLayer::open(place)->scene());
      } else {
        Ways::toLobby();
      }
      monkey.pass(60);
      if (place > kRooms) {
        engine::Node* game = ScriptWords::doOpen("MiniGame", ScriptValues(std::to_string(place - kRooms)));
        if (game) Director::runningScene()->find<GameLayer>()->add(game);
      }
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    ASSERT_TRUE(monkey.booksAgree()) << "after " << done << " touches, in place " << place << ": "
                                     << savedGold() << " is saved of " << ownGold();
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST(Monkey, FightsBossesAndPlaysMatches) {
  constexpr int kTouchesInAPlace = 150;
  static Monkey monkey(150);
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  MatchHelper* rooms = MatchHelper::share();
  int touches = fromEnvironment("MONKEY_TOUCHES", 4 * kTouchesInAPlace);
  for (int done = 0; done < touches; ++done) {
    if (done % kTouchesInAPlace == 0) {
      ScriptWords::doGive("gold", ScriptValues("300000"));
      int room = done / kTouchesInAPlace % 2 ? 1 : MatchHelper::kBossRoom;
      rooms->setRoom(room);
      if (room == 1) rooms->init();
      Ways::straightToRoom(room);
      monkey.pass(300);
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    ASSERT_EQ(savedGold(), ownGold()) << "after " << done << " touches";
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST(Monkey, DigsSailsAndThrowsDice) {
  constexpr int kTouchesInAPlace = 150;
  constexpr int kStage = 11;
  enum Place { kDrill, kYachts, kBoard, kStageRoom, kPlaces };
  static Monkey monkey(60);
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  int touches = fromEnvironment("MONKEY_TOUCHES", kPlaces * kTouchesInAPlace);
  for (int done = 0; done < touches; ++done) {
    int place = done / kTouchesInAPlace % kPlaces;
    if (done % kTouchesInAPlace == 0) {
      ScriptWords::doGive("gold", ScriptValues("300000"));
      ScriptWords::doGive("yachtparts", ScriptValues("5"));
      ScriptWords::doGive("dice", ScriptValues(""));
      ScriptWords::doGive("stage", ScriptValues(std::to_string(kStage)));
      Ways::show(SingleGameLayer::open(place == kStageRoom ? kStage : 1)->scene());
      monkey.pass(60);
      if (place == kDrill) ScriptWords::doOpen("DrillLayer", ScriptValues(""));
      if (place == kYachts) ScriptWords::doOpen("YachtMain", ScriptValues(""));
      if (place == kBoard) ScriptWords::doOpen("GoldenFisheryDialog", ScriptValues(""));
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    ASSERT_EQ(savedGold(), ownGold()) << "after " << done << " touches, in place " << place;
  }
  ASSERT_TRUE(monkey.findsTheDoor());
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST(Monkey, PlaysCardsAndLeavesAtEveryMoment) {
  static Monkey monkey(12);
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

TEST(Monkey, ShopsAndNeverOwesAnything) {
  constexpr int kTabs = 6;
  constexpr int kTouchesOnATab = 60;
  static Monkey monkey(150);
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  Ways::toLobby();
  monkey.pass(60);
  int touches = fromEnvironment("MONKEY_TOUCHES", kTabs * kTouchesOnATab);
  for (int done = 0; done < touches; ++done) {
    if (done % kTouchesOnATab == 0) {
      ScriptWords::doGive("gems", ScriptValues("1000"));
      StoreDialog::open(StoreDialog::Tab(done / kTouchesOnATab % kTabs));
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    ASSERT_GE(GemHelper::share()->getCount(), 0) << "after " << done << " touches";
    ASSERT_EQ(savedGold(), ownGold()) << "after " << done << " touches";
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST(Monkey, PlaysEveryEventOfTheList) {
  constexpr int kTouchesInAnEvent = 25;
  static Monkey monkey(150);
  ASSERT_TRUE(Director::open({.offscreen = true}));
  App::start();
  monkey.pass(200);
  int touches = fromEnvironment("MONKEY_TOUCHES", event::kNumbers * kTouchesInAnEvent);
  for (int done = 0; done < touches; ++done) {
    if (done % kTouchesInAnEvent == 0) {
      int number = done / kTouchesInAnEvent % event::kNumbers;
      for (const char* gift : {"gold 300000", "gems 1000", "spent 3000000", "prop 28 100"}) {
        std::string word = gift;
        ScriptWords::doGive(word.substr(0, word.find(' ')), ScriptValues(word.substr(word.find(' ') + 1)));
      }
      ScriptWords::doGive("event", ScriptValues(std::to_string(number)));
      Ways::toLobby();
      monkey.pass(60);
      HolidayActiveLayer* events = HolidayActiveLayer::create();
      if (Events::find(number)) events->SetShowDex(number);
      Director::runningScene()->find<GameLayer>()->add(events);
    }
    monkey.touch();
    ASSERT_FALSE(Director::isEnding()) << "after " << done << " touches";
    ASSERT_EQ(savedGold(), ownGold()) << "after " << done << " touches";
    ASSERT_GE(GemHelper::share()->getCount(), 0) << "after " << done << " touches";
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}
