// Pictures, sheets and frame animations: what a name finds, what stays loaded, and what happens when
// something is missing.
#include <unistd.h>

#include "engine/action/Action.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/draw/Leftovers.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"
#include "support/Screen.h"

using namespace engine;

namespace {

constexpr uint32_t kRed = 0xFF0000FF;
constexpr uint32_t kGreen = 0x00FF00FF;
constexpr uint32_t kBlue = 0x0000FFFF;
constexpr uint32_t kWhite = 0xFFFFFFFF;
constexpr uint32_t kNothing = 0;

std::string sheetOf(const std::string& frames) {
  return "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict><key>frames</key><dict>" + frames +
         "</dict><key>metadata</key><dict><key>textureFileName</key><string>sheet.png</string></dict></"
         "dict></plist>";
}

std::string frameOf(const std::string& name, const std::string& area, const std::string& rest = "") {
  return "<key>" + name + "</key><dict><key>frame</key><string>" + area + "</string>" + rest + "</dict>";
}

}  // namespace

class PicturesTest : public Screen {
 protected:
  // The sheet holds a 4 x 2 picture twice: red lower left, green lower right, blue upper left, white upper
  // right; once upright, and once turned by 90 degrees clockwise with its transparent borders cut off.
  PicturesTest() {
    paint("sheet.png", 16, 16, [](int x, int yUp) -> uint32_t {
      int y = 15 - yUp;
      if (x >= 2 && x < 6 && y >= 2 && y < 4)
        return y == 3 ? (x < 4 ? kRed : kGreen) : (x < 4 ? kBlue : kWhite);
      if (x >= 10 && x < 12 && y >= 2 && y < 6)
        return x == 10 ? (y < 4 ? kRed : kGreen) : (y < 4 ? kBlue : kWhite);
      return kNothing;
    });
    write("sheet.plist", sheetOf(frameOf("plain.png", "{{2,2},{4,2}}") +
                                 frameOf("turned.png", "{{10,2},{4,2}}",
                                         "<key>rotated</key><true/><key>offset</key><string>{1,-2}</string>"
                                         "<key>sourceSize</key><string>{10,10}</string>")));
    write("SheetIndex.txt", "# made by hand\nsheet.plist\n  plain.png\n  turned.png\n  photo.jpg\n");
  }

  static void expectCorners(const Image& image, int left, int bottom) {
    EXPECT_EQ(at(image, left, bottom), kRed);
    EXPECT_EQ(at(image, left + 3, bottom), kGreen);
    EXPECT_EQ(at(image, left, bottom + 1), kBlue);
    EXPECT_EQ(at(image, left + 3, bottom + 1), kWhite);
    EXPECT_EQ(at(image, left - 1, bottom), kNothing);
    EXPECT_EQ(at(image, left + 4, bottom + 1), kNothing);
  }
};

TEST_F(PicturesTest, FramesOfASheetThatOnlyTheIndexKnowsAreShownWholeHoweverTheyAreStored) {
  Sprite* plain = Sprite::create("plain.png");
  plain->setPosition({12, 11});
  EXPECT_EQ(plain->size(), (Size{4, 2}));
  expectCorners(seen(plain), 10, 10);

  Sprite* turned = Sprite::create("turned.png");
  EXPECT_EQ(turned->size(), (Size{10, 10}));
  turned->setAnchor({0, 0});
  turned->setPosition({20, 20});
  expectCorners(seen(turned), 20 + 3 + 1, 20 + 4 - 2);

  turned->setPart({4, 2, 2, 2});
  turned->setPosition({40, 40});
  Image part = seen(turned);
  EXPECT_EQ(at(part, 40, 40), kRed);
  EXPECT_EQ(at(part, 41, 41), kBlue);
  EXPECT_EQ(at(part, 42, 40), kNothing);
}

TEST_F(PicturesTest, WhatIsOnTheScreenKeepsItsPicture) {
  Ref<Sprite> sprite = Sprite::create("plain.png");
  sprite->setPosition({12, 11});
  Pictures::dropSheet("sheet.plist");
  Pictures::dropTexture("sheet.png");
  Pictures::dropUnused();
  Object::sweep();
  expectCorners(seen(sprite.get()), 10, 10);
}

// The pictures of the screen that was left are dropped, but not those loaded for the next one.
TEST_F(PicturesTest, ANewSceneDropsWhatNobodyShows) {
  auto sheet = [this](const std::string& name) {
    write(name + ".plist", sheetOf(frameOf(name + ".png", "{{0,0},{3,3}}")));
    EXPECT_TRUE(Pictures::addSheet(name + ".plist"));
    return Pictures::frame(name + ".png")->id();
  };
  auto changeScene = [](Sprite* shown) {
    Scene* scene = Scene::create();
    if (shown) scene->add(shown);
    Director::replaceScene(scene);
    for (int i = 0; i < 2; ++i) Director::step(Director::kFrameTime);
  };
  changeScene(nullptr);
  ObjectId seen = sheet("seen");
  ObjectId animated = sheet("animated");
  ObjectId shown = sheet("shown");
  ObjectId ahead = sheet("ahead");
  ObjectId kept = sheet("kept");
  Leftovers::keepOnce("ahead.plist");
  Leftovers::keep("kept.plist");
  Files::makeFolder(folder_.path() + "ani");
  write("ani/Turn.plist", "delay 0.1\nframe animated.png\n");
  ASSERT_TRUE(FrameAnimations::find("ani/Turn"));

  changeScene(Sprite::create("shown.png"));
  EXPECT_FALSE(Object::find(seen));
  EXPECT_FALSE(Object::find(animated));
  EXPECT_TRUE(Object::find(shown));
  EXPECT_TRUE(Object::find(ahead));
  EXPECT_TRUE(Object::find(kept));
  sheet("animated");
  EXPECT_TRUE(FrameAnimations::find("Turn")) << "the folder was named at the first search";

  changeScene(nullptr);
  EXPECT_FALSE(Object::find(shown));
  EXPECT_FALSE(Object::find(ahead));
  EXPECT_TRUE(Object::find(kept));
}

TEST_F(PicturesTest, ANameInTwoSheetsOutlivesEitherOfThem) {
  write("other.plist", sheetOf(frameOf("plain.png", "{{0,0},{3,3}}")));
  ASSERT_TRUE(Pictures::addSheet("sheet.plist"));
  ASSERT_TRUE(Pictures::addSheet("other.plist"));
  EXPECT_EQ(Sprite::create("plain.png")->size(), (Size{3, 3}));
  Pictures::dropSheet("other.plist");
  EXPECT_EQ(Sprite::create("plain.png")->size(), (Size{4, 2}));
}

TEST_F(PicturesTest, MissingPicturesLeaveThingsAsTheyWereAndAreReportedOnce) {
  Sprite* sprite = Sprite::create("plain.png");
  int errors = Log::errors();
  sprite->setPicture("unknown.png");
  sprite->setPicture("unknown.png");
  EXPECT_EQ(Log::errors(), errors + 1);
  EXPECT_EQ(sprite->picture()->name, "plain.png");

  Sprite* placeholder = Sprite::create("another unknown.png");
  ASSERT_NE(placeholder, nullptr);
  EXPECT_TRUE(placeholder->showsPlaceholder());
  EXPECT_GT(at(seen(placeholder), 5, 5), 0u);
  EXPECT_EQ(Pictures::frame("third unknown.png"), nullptr);
  EXPECT_EQ(FrameAnimations::find("fourth unknown"), nullptr);
  EXPECT_EQ(Log::errors(), errors + 3);
}

TEST_F(PicturesTest, ATextureLoadsInTheBackgroundAndReports) {
  struct Listener : Object {
    void arrived(Texture* texture) { got.push_back(texture); }
    std::vector<Ref<Texture>> got;
  };
  Ref<Listener> listener = new Listener;
  Textures::load("sheet.png", {listener.get(), &Listener::arrived});
  Textures::load("unknown.png", {listener.get(), &Listener::arrived});
  EXPECT_TRUE(listener->got.empty());
  for (int i = 0; i < 5000 && listener->got.size() < 2; ++i) {
    stepTime(0.01f);
    usleep(1000);
  }
  ASSERT_EQ(listener->got.size(), 2u);
  EXPECT_EQ(listener->got[0], Textures::find("sheet.png"));
  EXPECT_FALSE(listener->got[1]);
}

// A sheet that was too large for one texture goes on in another, and both come and go together.
TEST_F(PicturesTest, ASheetLoadsInTheBackgroundWithAllItsParts) {
  struct Listener : Object {
    void arrived(bool isThere) { got.push_back(isThere); }
    std::vector<bool> got;
  };
  std::string first = sheetOf(frameOf("first.png", "{{0,0},{3,3}}"));
  std::string metadata = "<key>metadata</key><dict>";
  first.insert(first.find(metadata) + metadata.size(), "<key>nextSheet</key><string>large-2.plist</string>");
  write("large.plist", first);
  write("large-2.plist", sheetOf(frameOf("second.png", "{{0,0},{4,4}}")));
  Ref<Listener> listener = new Listener;
  auto load = [&](const char* plist) {
    listener->got.clear();
    Pictures::loadSheet(plist, {listener.get(), &Listener::arrived});
    EXPECT_TRUE(listener->got.empty());
    for (int i = 0; i < 5000 && listener->got.empty(); ++i) {
      stepTime(0.01f);
      usleep(1000);
    }
    return listener->got;
  };
  EXPECT_EQ(load("large.plist"), std::vector{true});
  EXPECT_EQ(load("large.plist"), std::vector{true}) << "a sheet that is loaded already";
  EXPECT_EQ(load("none.plist"), std::vector{false});
  EXPECT_NE(Pictures::frame("first.png"), nullptr);
  EXPECT_NE(Pictures::frame("second.png"), nullptr);
  Pictures::dropSheet("large.plist");
  EXPECT_EQ(Pictures::frame("first.png"), nullptr);
  EXPECT_EQ(Pictures::frame("second.png"), nullptr);
}

TEST_F(PicturesTest, FrameAnimationsKeepTheirPaceAndGiveBackTheOldPicture) {
  for (int i = 8; i <= 11; ++i)
    paint("wave" + format("%02d", i) + ".png", 4, 4, [](int, int) { return kWhite; });
  Files::makeFolder(folder_.path() + "ani");
  write("ani/Wave.plist", "delay 0.1\nframes wave##.png 11 9\nframe wave08.png\n");
  Ref<FrameAnimation> animation = FrameAnimations::find("ani/Wave");
  ASSERT_TRUE(animation);
  EXPECT_EQ(FrameAnimations::find("Wave"), animation.get());
  ASSERT_EQ(animation->frames.size(), 4u);

  Scene* scene = Scene::create();
  Sprite* sprite = Sprite::create("plain.png");
  scene->add(sprite);
  Director::replaceScene(scene);
  Director::step(Director::kFrameTime, false);
  animation->restoresOld = true;
  sprite->run(animate(animation.get()));
  animation->delay = 5;  // only for later runs

  std::vector<std::string> shown;
  for (int i = 0; i < 4; ++i) {
    Director::step(i == 0 ? 0.05f : 0.1f, false);
    shown.push_back(sprite->picture()->name);
  }
  EXPECT_EQ(shown, (std::vector<std::string>{"wave11.png", "wave10.png", "wave09.png", "wave08.png"}));
  Director::step(0.1f, false);
  EXPECT_EQ(sprite->picture()->name, "plain.png");
}
