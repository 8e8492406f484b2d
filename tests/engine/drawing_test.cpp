// What the different kinds of nodes put on the screen.
#include "engine/scene/Drawing.h"

#include <dlfcn.h>

#include <algorithm>

#include "engine/action/Action.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Batch.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Director.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Stencil.h"
#include "engine/scene/Waves.h"
#include "engine/ui/Button.h"
#include "support/Screen.h"

using namespace engine;

namespace {

int drawnVertices = 0;

}  // namespace

// Takes the place of the graphics library's function, and counts what goes through it.
extern "C" int SDL_RenderGeometryRaw(void* renderer, void* texture, const float* places, int placeStep,
                                     const void* colors, int colorStep, const float* texturePlaces,
                                     int texturePlaceStep, int vertices, const void* indices, int indexCount,
                                     int indexSize) {
  static const auto original =
      reinterpret_cast<decltype(&SDL_RenderGeometryRaw)>(dlsym(RTLD_NEXT, "SDL_RenderGeometryRaw"));
  drawnVertices += vertices;
  return original(renderer, texture, places, placeStep, colors, colorStep, texturePlaces, texturePlaceStep,
                  vertices, indices, indexCount, indexSize);
}

namespace {

constexpr uint32_t kWhite = 0xFFFFFFFF;
constexpr uint32_t kNothing = 0;

// How many pixels of a part of the picture are at least half opaque.
int covered(const Image& image, int left, int bottom, int width, int height) {
  int count = 0;
  for (int y = bottom; y < bottom + height; ++y)
    for (int x = left; x < left + width; ++x) count += image.pixel(x, y)[3] > 127;
  return count;
}

// The smallest box around all pixels that are at least half opaque.
Rect coveredBox(const Image& image) {
  int left = image.width, bottom = image.height, right = 0, top = 0;
  for (int y = 0; y < image.height; ++y) {
    for (int x = 0; x < image.width; ++x) {
      if (image.pixel(x, y)[3] <= 127) continue;
      left = std::min(left, x);
      right = std::max(right, x + 1);
      bottom = std::min(bottom, y);
      top = std::max(top, y + 1);
    }
  }
  auto points = [](int pixels) { return static_cast<float>(pixels); };
  return {points(left), points(bottom), points(right - left), points(top - bottom)};
}

template <class T>
T* placed(Vec2 corner, T* node) {
  node->setAnchor({0, 0});
  node->setPosition(corner);
  return node;
}

}  // namespace

class DrawingTest : public Screen {
 protected:
  DrawingTest() {
    paint("white.png", 40, 40, [](int, int) { return kWhite; });
  }
};

TEST_F(DrawingTest, LabelsKnowTheirSizeAtOnceAndBreakToTheirBox) {
  Label* label = Label::create("Golden fish", "Arial", 20);
  float width = label->size().width;
  EXPECT_NEAR(width, 105, 25);
  EXPECT_NEAR(label->size().height, 24, 6);
  label->setText("Golden fish, golden fish");
  EXPECT_GT(label->size().width, 2 * width);
  float line = label->size().height;
  label->setBox({width + 10, 0});
  EXPECT_EQ(label->size(), (Size{width + 10, 2 * line}));
  label->setText("金币金币金币金币金币金币");  // no spaces, and 240 points long
  label->setBox({100, 0});
  EXPECT_EQ(label->size(), (Size{100, 3 * line}));
  label->setText("a\nb");
  EXPECT_EQ(label->size().height, 2 * line);
  label->setText("");
  EXPECT_EQ(label->size(), (Size{100, 0}));
  EXPECT_EQ(Log::errors(), 0);
}

TEST_F(DrawingTest, LabelsStandWhereTheirAlignmentsSay) {
  struct {
    AlignX x;
    AlignY y;
    int left, bottom;  // of the quarter that has the text
  } cases[] = {{AlignX::Left, AlignY::Top, 0, 50},
               {AlignX::Right, AlignY::Bottom, 50, 0},
               {AlignX::Center, AlignY::Center, 25, 25}};
  for (auto& expected : cases) {
    Image image = seen(placed({0, 0}, Label::create("口口", "", 20, {100, 100}, expected.x, expected.y)));
    int all = covered(image, 0, 0, 100, 100);
    EXPECT_GT(all, 50);
    EXPECT_EQ(covered(image, expected.left, expected.bottom, 50, 50), all);
  }
}

TEST_F(DrawingTest, TextsTooLongForTheirBoxGetSmaller) {
  std::string text = "口口口口口口口口口口口口";
  for (Size box : {Size{60, 40}, Size{90, 16}}) {
    Image image = seen(placed({0, 0}, Label::create(text, "", 20, box)));
    int all = covered(image, 0, 0, 100, 100);
    EXPECT_GT(all, 50);
    EXPECT_EQ(covered(image, 0, 0, static_cast<int>(box.width), static_cast<int>(box.height)), all);
  }
}

TEST_F(DrawingTest, CaptionsShrinkToTheirPlaceAndNoWordIsCut) {
  Label* boxed = placed({0, 0}, Label::create("Fischereihafen", "", 20, {90, 60}));
  Label* caption = placed({0, 0}, Label::create("Fischerei am Hafen", "", 20));
  caption->setWidest(90);
  EXPECT_LE(caption->size().width, 90);
  Button* button = placed({0, 0}, Button::create());
  button->setSize({90, 40});
  button->setTitle("Fischerei am Hafen");
  for (Node* node : std::initializer_list<Node*>{boxed, caption, button}) {
    Image image = seen(node, 200, 60);
    Rect text = coveredBox(image);
    EXPECT_LE(text.width, 90) << node->className();
    EXPECT_GT(text.width, 64) << node->className();
    EXPECT_LE(text.height, 20) << node->className() << " has one line";
  }
}

TEST_F(DrawingTest, AnOutlineIsAsThickOnEachSideWhereverTheTextStands) {
  for (float size : {17.0f, 25.0f, 34.0f}) {
    Label* label = placed({20, 20}, Label::create("口", "", size));
    label->setOutline(Color{10, 33, 69});
    Image onPixels = seen(label);
    for (float off : {-0.4f, -0.2f, 0.2f, 0.4f}) {
      label->setPosition({20 + off, 20 + off});
      EXPECT_EQ(seen(label).pixels, onPixels.pixels) << size << " moved by " << off;
    }
  }
}

TEST_F(DrawingTest, LabelsGrowFromNothingAndComeToRestSharp) {
  Scene* scene = Scene::create();
  Label* label = placed({10, 10}, Label::create("口", "", 20));
  scene->add(label);
  Director::replaceScene(scene);
  label->setScale(0);
  for (float scale : {0.0f, 0.01f, 0.5f, 2.5f, 2.5f, 2.5f}) {
    label->setScale(scale);
    Director::step(Director::kFrameTime);
  }
  // Stretched letters have broad grey edges.
  auto greys = [](const Image& image) {
    int count = 0;
    for (size_t i = 3; i < image.pixels.size(); i += 4)
      count += image.pixels[i] > 20 && image.pixels[i] < 235;
    return count;
  };
  Image painted = seen(placed({10, 10}, Label::create("口", "", 50)));
  EXPECT_GT(covered(painted, 0, 0, 100, 100), 200);
  EXPECT_LE(greys(seen(scene)), greys(painted) * 1.2);
}

TEST_F(DrawingTest, DigitsFollowTheCharacterCodesAndWhatIsNoDigitLeavesAGap) {
  // Cells of 4 x 4 in rows of five, each in a colour of its own.
  paint("digits.png", 20, 8,
        [](int x, int y) -> uint32_t { return (x / 4 + (y >= 4 ? 0 : 5) + 1) * 0x10000000u + 0xFF; });
  DigitLabel* label = placed({0, 0}, DigitLabel::create("7-0", "digits.png", 4, 4, '0'));
  EXPECT_EQ(label->size(), (Size{12, 4}));
  Image image = seen(label);
  EXPECT_EQ(at(image, 1, 1), 0x800000FFu);
  EXPECT_EQ(at(image, 5, 1), kNothing);
  EXPECT_EQ(at(image, 9, 1), 0x100000FFu);
}

TEST_F(DrawingTest, ProgressShowsItsShare) {
  struct {
    Progress::Kind kind;
    bool reversed;
    Vec2 midpoint, rate;
    float percent;
    Rect shown, hidden;  // boxes that are fully covered, and fully clear
  } cases[] = {
      {Progress::Kind::Bar, false, {1, 0}, {1, 0}, 25, {30, 0, 10, 40}, {0, 0, 30, 40}},
      {Progress::Kind::Bar, false, {0, 0}, {0, 1}, 50, {0, 0, 40, 20}, {0, 20, 40, 20}},
      {Progress::Kind::Bar, false, {0.5f, 0}, {1, 0}, 50, {10, 0, 20, 40}, {0, 0, 10, 40}},
      {Progress::Kind::Pie, false, {}, {}, 25, {20, 20, 20, 20}, {0, 0, 40, 20}},
      {Progress::Kind::Pie, true, {}, {}, 25, {0, 20, 20, 20}, {0, 0, 40, 20}},
      {Progress::Kind::Pie, false, {}, {}, 75, {20, 0, 20, 40}, {0, 20, 20, 20}},
      {Progress::Kind::Pie, false, {}, {}, 100, {0, 0, 40, 40}, {40, 40, 10, 10}},
      {Progress::Kind::Bar, false, {1, 0}, {1, 0}, 0, {0, 0, 0, 0}, {0, 0, 40, 40}},
  };
  for (auto& expected : cases) {
    Progress* progress = placed({0, 0}, Progress::create("white.png"));
    progress->setKind(expected.kind);
    progress->setReversed(expected.reversed);
    progress->setMidpoint(expected.midpoint);
    progress->setChangeRate(expected.rate);
    progress->setPercent(expected.percent);
    Image image = seen(progress);
    auto count = [&](const Rect& box) {
      return covered(image, static_cast<int>(box.x), static_cast<int>(box.y), static_cast<int>(box.width),
                     static_cast<int>(box.height));
    };
    EXPECT_EQ(count(expected.shown), expected.shown.width * expected.shown.height) << expected.percent;
    EXPECT_EQ(count(expected.hidden), 0) << expected.percent;
  }
}

TEST_F(DrawingTest, AStencilCutsItsChildrenSoftlyAndMayBeInverted) {
  // Transparent on the left, half transparent in the middle, opaque on the right.
  paint("shape.png", 30, 40, [](int x, int) -> uint32_t {
    return x < 10 ? 0 : x < 20 ? 0x80808080 : kWhite;
  });
  Stencil* stencil = Stencil::create(placed({0, 0}, Sprite::create("shape.png")));
  stencil->add(placed({0, 0}, Sprite::create("white.png")));
  stencil->setPosition({5, 5});
  Image image = seen(stencil);
  EXPECT_EQ(at(image, 10, 20), kNothing);
  EXPECT_NEAR(image.pixel(20, 20)[3], 128, 2);
  EXPECT_EQ(at(image, 30, 20), kWhite);
  EXPECT_EQ(at(image, 40, 20), kNothing);
  stencil->setInverted(true);
  Batch* glow = Batch::create("white.png");  // its blend mode must not change how the stencil cuts
  glow->setBlend(Blend::Additive);
  glow->add(stencil);
  image = seen(glow);
  EXPECT_EQ(at(image, 10, 20), kWhite);
  EXPECT_NEAR(image.pixel(20, 20)[3], 127, 2);
  EXPECT_EQ(at(image, 30, 20), kNothing);
  EXPECT_EQ(at(image, 40, 20), kWhite);
}

TEST_F(DrawingTest, NineSlicesKeepTheirCorners) {
  paint("frame.png", 12, 12, [](int x, int y) -> uint32_t {
    bool corner = (x < 4 || x >= 8) && (y < 4 || y >= 8);
    return corner ? kWhite : 0x0000FFFF;
  });
  NineSlice* frame = placed({0, 0}, NineSlice::create("frame.png", {4, 4, 4, 4}));
  frame->setSize({60, 30});
  Image image = seen(frame);
  for (int x : {1, 58}) {
    for (int y : {1, 28}) EXPECT_EQ(at(image, x, y), kWhite);
  }
  EXPECT_EQ(at(image, 8, 1), 0x0000FFFFu);
  EXPECT_EQ(at(image, 30, 15), 0x0000FFFFu);
  EXPECT_EQ(at(image, 61, 15), kNothing);
}

TEST_F(DrawingTest, ACanvasKeepsWhatItHasUntilItIsRubbedOff) {
  Canvas* canvas = Canvas::create(100, 50);
  canvas->paint(placed({0, 0}, Sprite::create("white.png")));
  Drawing* brush = Drawing::create();
  brush->dot({}, 10, {255, 0, 0});
  brush->setBlend(Blend::Replace);
  brush->setPosition({20, 30});
  canvas->paint(brush);
  Image image = canvas->pixels();
  ASSERT_EQ(image.pixels.size(), 100u * 50 * 4);
  EXPECT_EQ(at(image, 20, 30), 0xFF0000FFu);
  EXPECT_EQ(at(image, 20, 10), kWhite);
  EXPECT_EQ(at(image, 20, 45), kNothing);
  EXPECT_TRUE(canvas->save("shot.png"));
  EXPECT_EQ(Image::read(Files::writablePath() + "shot.png").pixels, image.pixels);
  canvas->clear();
  EXPECT_EQ(at(canvas->pixels(), 20, 10), kNothing);
}

TEST_F(DrawingTest, HalfClearPicturesOnTopOfEachOtherBlendTrue) {
  paint("half.png", 20, 20, [](int, int) -> uint32_t { return 0x80000080; });
  Node* pile = Node::create();
  pile->add(placed({0, 0}, Sprite::create("white.png")));
  Sprite* half = placed({10, 10}, Sprite::create("half.png"));
  half->setOpacity(128);
  pile->add(half);
  Batch* glow = Batch::create("half.png");
  glow->setBlend(Blend::Additive);
  glow->add(placed({60, 60}, Sprite::create("half.png")));
  glow->add(placed({60, 60}, Sprite::create("half.png")));
  pile->add(glow);
  Image image = seen(pile);
  const uint8_t* mixed = image.pixel(15, 15);  // a quarter red
  EXPECT_EQ(mixed[0], 255);
  EXPECT_NEAR(mixed[1], 191, 2);
  EXPECT_EQ(mixed[3], 255);
  EXPECT_GE(image.pixel(70, 70)[0], 254);
}

TEST_F(DrawingTest, OpacityAndColourAreNotPassedOnButHidingIs) {
  Sprite* parent = placed({0, 0}, Sprite::create("white.png"));
  parent->add(placed({20, 0}, Sprite::create("white.png")));
  parent->setOpacity(0);
  parent->setColor({255, 0, 0});
  Image image = seen(parent);
  EXPECT_EQ(at(image, 10, 10), kNothing);
  EXPECT_EQ(at(image, 30, 10), kWhite);
  parent->setVisible(false);
  EXPECT_EQ(at(seen(parent), 30, 10), kNothing);
}

TEST_F(DrawingTest, AFlipTurnsAPictureOfTheOldSceneAwayAndTheNewOneIntoView) {
  ASSERT_TRUE(Window::open("half as large", 568, 320, true));
  auto wide = [](Color color) {
    ColorLayer* sea = ColorLayer::create(color, 255);
    sea->setSize({3000, 640});
    sea->setPosition({-1000, 0});
    return sea;
  };
  Ref<Scene> old = Scene::create();
  old->add(wide({255, 0, 0}));
  ColorLayer* right = ColorLayer::create({0, 0, 255}, 255);
  right->setPosition({600, 0});
  old->add(right);
  Director::replaceScene(old.get());
  Director::step(Director::kFrameTime, false);
  Scene* scene = Scene::create();
  scene->add(wide({0, 255, 0}));
  Director::replaceSceneWithFlip(scene);
  Director::step(Director::kFrameTime, false);
  EXPECT_FALSE(old->isRunning());
  for (uint32_t color : {0xFF0000FFu, 0x00FF00FFu}) {
    Director::step(color == 0xFF0000FFu ? 0.1f : 0.2f, false);
    ASSERT_TRUE(Director::savePicture("flip.png"));
    Image image = Image::read(Files::writablePath() + "flip.png");
    EXPECT_EQ(at(image, 284, 160), color);
    EXPECT_EQ(at(image, 325, 160), color == 0xFF0000FFu ? 0x0000FFFFu : color);
    EXPECT_EQ(at(image, 10, 160), 0x000000FFu) << "the turned picture leaves the edge of the screen black";
  }
}

TEST_F(DrawingTest, AWindowMayBeLargerThanTextures) {
  ASSERT_TRUE(Window::open("wide", 5000, 100, true));
  Stencil* stencil = Stencil::create(placed({0, 0}, Sprite::create("white.png")));
  stencil->add(ColorLayer::create({0, 255, 0}, 255));
  Scene* scene = Scene::create();
  scene->add(stencil);
  Director::replaceScene(scene);
  Director::step(Director::kFrameTime);
  scene->visit(Window::beginFrame(), {});
  Image image = Window::pixels();
  EXPECT_EQ(at(image, 20 * 5000 / 1136, 1), 0x00FF00FFu);
  EXPECT_EQ(at(image, 60 * 5000 / 1136, 1), 0x000000FFu);
  Director::replaceSceneWithFlip(Scene::create());
  for (int i = 0; i < 30; ++i) Director::step(Director::kFrameTime);
  EXPECT_TRUE(Director::runningScene()->children().empty());
}

TEST_F(DrawingTest, WhatNobodySeesIsNotDrawn) {
  paint("sea.png", 1136, 640, [](int, int) -> uint32_t { return 0x204060FF; });
  paint("hole.png", 1136, 640,
        [](int x, int y) -> uint32_t { return x == 7 && y == 9 ? 0x2040607F : 0x204060FF; });
  Scene* scene = Scene::create();
  Sprite* fish = placed({100, 100}, Sprite::create("white.png"));
  scene->add(fish);
  Director::replaceScene(scene);
  auto quads = [] {
    drawnVertices = 0;
    Director::step(Director::kFrameTime);
    return drawnVertices / 4;
  };
  EXPECT_EQ(quads(), 1);
  fish->setOpacity(0);
  EXPECT_EQ(quads(), 0) << "a transparent fish";
  fish->setOpacity(255);
  fish->setPosition({1137, 100});
  EXPECT_EQ(quads(), 0) << "off the screen";
  fish->setPosition({-1, -1});
  EXPECT_EQ(quads(), 1);

  Sprite* sea = placed({0, 0}, Sprite::create("sea.png"));
  scene->add(sea);
  EXPECT_EQ(quads(), 1) << "the sea hides the fish";
  sea->setOpacity(254);
  EXPECT_EQ(quads(), 2);
  sea->setOpacity(255);
  sea->setPosition({1, 0});
  EXPECT_EQ(quads(), 2) << "the sea leaves a gap";
  sea->setPosition({0, 0});
  sea->setPicture("hole.png");
  EXPECT_EQ(quads(), 2) << "a pixel that lets something through";
  scene->add(ColorLayer::create({}, 255));
  EXPECT_EQ(quads(), 1) << "a layer of one colour hides all below it";
}

TEST_F(DrawingTest, ParticlesLiveTheirTimeAndLeaveTheGamesRandomNumbersAlone) {
  write("burst.plist", "picture white.png\nrate 1000\nlasts 0.1\nlife 0.2 0.3\nspeed 10 50\nmost 30\n");
  Scene* scene = Scene::create();
  Particles* burst = Particles::create("burst.plist");
  burst->setRemovesItself(true);
  Particles* timer = Particles::create();
  timer->run(moveBy(0.5f, {100, 0}));
  scene->add(burst);
  scene->add(timer);
  Director::replaceScene(scene);
  Random::seed(1);
  Director::step(0.05f);
  EXPECT_EQ(Random::next(), 89400484);
  Director::step(0.05f);
  EXPECT_EQ(Random::next(), 976015093);
  EXPECT_EQ(burst->count(), 30);
  EXPECT_EQ(burst->size(), Size{});
  for (int i = 0; i < 12; ++i) Director::step(0.05f);
  EXPECT_EQ(Random::next(), 1792756325);
  EXPECT_EQ(scene->children().size(), 1u);
  EXPECT_EQ(timer->position().x, 100);
  EXPECT_FALSE(timer->isFinished());
}

TEST_F(DrawingTest, ParticlesWithoutTheirFileGoWhenThatIsAsked) {
  Scene* scene = Scene::create();
  scene->add(Particles::create("none.plist"));
  scene->add(Particles::create("none.plist"));
  static_cast<Particles*>(scene->children()[0].get())->setRemovesItself(true);
  Director::replaceScene(scene);
  for (int i = 0; i < 2; ++i) Director::step(Director::kFrameTime, false);
  EXPECT_EQ(scene->children().size(), 1u);
}

TEST_F(DrawingTest, FreeParticlesStayWhereTheyWereBornAndGroupedOnesMoveAlong) {
  write("still.plist", "picture white.png\nrate 60\nlasts 0.02\nlife 9\nsize 20\n");
  Scene* scene = Scene::create();
  Particles* free = Particles::create("still.plist");
  Particles* grouped = Particles::create("still.plist");
  grouped->setGrouped(true);
  free->setPosition({20, 20});
  grouped->setPosition({20, 70});
  scene->add(free);
  scene->add(grouped);
  Director::replaceScene(scene);
  for (int i = 0; i < 3; ++i) Director::step(Director::kFrameTime, false);
  free->setPosition({80, 20});
  grouped->setPosition({80, 70});
  Image image = seen(scene);
  EXPECT_EQ(at(image, 20, 20), kWhite);
  EXPECT_EQ(at(image, 80, 20), kNothing);
  EXPECT_EQ(at(image, 20, 70), kNothing);
  EXPECT_EQ(at(image, 80, 70), kWhite);
}

TEST_F(DrawingTest, WavesMoveWhatTheyAreOverAndGiveItBack) {
  paint("stripes.png", 1136, 640, [](int x, int) -> uint32_t { return x / 8 % 2 ? kWhite : 0x000000FF; });
  Scene* scene = Scene::create();
  Sprite* sea = placed({0, 0}, Sprite::create("stripes.png"));
  scene->add(sea);
  Director::replaceScene(scene);
  Director::step(Director::kFrameTime);
  Image still = seen(scene, 1136, 640);
  sea->run(waves(1, 8, 8, 5, 6));
  Director::step(0.33f);
  Image moved = seen(scene, 1136, 640);
  EXPECT_NE(moved.pixels, still.pixels);
  for (Rect edge : {Rect(0, 0, 1136, 1), Rect(0, 639, 1136, 1), Rect(0, 0, 1, 640), Rect(1135, 0, 1, 640)}) {
    int length = static_cast<int>(edge.width * edge.height);
    EXPECT_EQ(covered(moved, edge.x, edge.y, edge.width, edge.height), length)
        << "a gap at the screen's edge";
  }
  sea->run(waves(1, 8, 8, 5, 6));
  Director::step(0.7f);
  EXPECT_NE(seen(scene, 1136, 640).pixels, still.pixels) << "the newer waves go on";
  Director::step(0.7f);
  EXPECT_EQ(seen(scene, 1136, 640).pixels, still.pixels);
}
