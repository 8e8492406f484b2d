#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/EmptyStage.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"
#include "support/TemporaryFolder.h"

using namespace engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> events;

struct Screen : Scene {
  explicit Screen(const std::string& name) { setName(name); }
  void enter() override {
    events.push_back(name() + " enters");
    Scene::enter();
  }
  void entered() override {
    Scene::entered();
    events.push_back(name() + " has entered");
  }
  void leave() override {
    Scene::leave();
    events.push_back(name() + " has left");
  }
  void later(float) { events.push_back(name() + " still runs"); }
};

struct Clerk : Object {
  void replace(float) {
    flips ? Director::replaceSceneWithFlip(new Screen("lost")) : Director::replaceScene(new Screen("lost"));
    flips ? Director::replaceSceneWithFlip(new Screen("B")) : Director::replaceScene(new Screen("B"));
  }
  void count(float time) {
    ++frames;
    seconds += time;
  }
  bool flips = false;
  int frames = 0;
  float seconds = 0;
};

struct KeyLayer : Layer {
  void keyPressed(Key key) override { pressed.push_back(key); }
  std::vector<Key> pressed;
};

}  // namespace

TEST(Director, ShowsTheFirstSceneAfterTheFirstStep) {
  Director::replaceScene(Scene::create());
  EXPECT_EQ(Director::runningScene(), nullptr);
  stepFrames(1);
  ASSERT_NE(Director::runningScene(), nullptr);
  EXPECT_TRUE(Director::runningScene()->isRunning());
}

TEST(Director, TheOldSceneLeavesAtTheEndOfTheStepAndBeforeTheNewOneEnters) {
  for (bool flips : {false, true}) {
    Screen* a = new Screen("A");
    Director::replaceScene(a);
    stepFrames(1);
    Ref<Clerk> clerk = new Clerk;
    clerk->flips = flips;
    Scheduler::once({clerk.get(), &Clerk::replace}, 0);
    Scheduler::every({clerk.get(), &Clerk::count});
    Scheduler::once({a, &Screen::later}, 0);
    events.clear();
    stepFrames(1);
    if (flips) {
      EXPECT_THAT(events, ElementsAre("A still runs", "A has left", "B enters"));
      stepFrames(24);
    }
    EXPECT_THAT(events, ElementsAre("A still runs", "A has left", "B enters", "B has entered"));
    EXPECT_EQ(clerk->frames, flips ? 25 : 1);  // the clerk is no node, so it runs on
  }
}

TEST(Director, SavesWhenASceneIsLeft) {
  TemporaryFolder folder;
  Files::setWritablePath(folder.path());
  openStage();
  KeyValueStore::setText("room", "3");
  EXPECT_FALSE(std::filesystem::exists(folder.path() + "KeyValues.txt"));
  openStage();
  auto isSaved = [&] { return std::filesystem::exists(folder.path() + "KeyValues.txt"); };
  for (int i = 0; i < 5000 && !isSaved(); ++i) usleep(1000);  // it is saved in the background
  EXPECT_TRUE(isSaved());
}

TEST(Director, APauseCountsOneFrame) {
  openStage();
  Ref<Clerk> clerk = new Clerk;
  Scheduler::every({clerk.get(), &Clerk::count});
  Director::pause();
  Director::pause();
  Director::step(60);
  EXPECT_EQ(clerk->frames, 0);
  Director::resume();
  Director::resume();
  Director::step(60);
  EXPECT_FLOAT_EQ(clerk->seconds, Director::kFrameTime);
  Director::resume();
  Director::step(0.1f);
  EXPECT_FLOAT_EQ(clerk->seconds, Director::kFrameTime + 0.1f);
}

TEST(Director, KeysGoToTheTopMostLayerThatHasThemOn) {
  Scene* scene = openStage();
  KeyLayer* upper = new KeyLayer;
  KeyLayer* lower = new KeyLayer;
  KeyLayer* inLower = new KeyLayer;
  scene->add(upper, 1);
  scene->add(lower, 0);
  lower->add(inLower);
  upper->setKeysEnabled(true);
  lower->setKeysEnabled(true);
  Director::pressKey(Key::Back);
  stepFrames(1);
  upper->setKeysEnabled(false);
  Director::pressKey(Key::Menu);
  stepFrames(1);
  EXPECT_THAT(upper->pressed, ElementsAre(Key::Back));
  EXPECT_THAT(lower->pressed, ElementsAre(Key::Menu));
  EXPECT_TRUE(inLower->pressed.empty());
}
