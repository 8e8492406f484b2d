// Compares one of each thing that the engine draws with a picture of how it should look.
#include <SDL_events.h>

#include <cmath>

#include "engine/draw/Window.h"
#include "engine/gallery/GalleryNodes.h"
#include "engine/gallery/GalleryPictures.h"
#include "engine/gallery/GalleryWidgets.h"
#include "engine/scene/Director.h"
#include "engine/touch/Input.h"
#include "engine/ui/Widget.h"
#include "support/Screen.h"

using namespace engine;

class Gallery : public Screen {};

namespace {

// Another driver shades edges in its own way, so pictures are compared in squares of this many pixels a side.
constexpr int kSquare = 4;
constexpr float kTolerance = 12;    // how far the mean of a colour may be off, of 255
constexpr float kMostOff = 0.002f;  // the share of the squares that may be off further

float mean(const Image& image, int left, int bottom, int channel) {
  float sum = 0;
  for (int y = bottom; y < bottom + kSquare; ++y)
    for (int x = left; x < left + kSquare; ++x) sum += image.pixel(x, y)[channel];
  return sum / (kSquare * kSquare);
}

// The share of squares that look different.
float difference(const Image& a, const Image& b) {
  int off = 0;
  int all = 0;
  for (int y = 0; y + kSquare <= a.height; y += kSquare) {
    for (int x = 0; x + kSquare <= a.width; x += kSquare) {
      bool same = true;
      for (int channel = 0; channel < 3; ++channel)
        same = same && std::abs(mean(a, x, y, channel) - mean(b, x, y, channel)) <= kTolerance;
      off += !same;
      ++all;
    }
  }
  return static_cast<float>(off) / all;
}

}  // namespace

TEST_F(Gallery, LooksAsItShould) {
  paintGalleryPictures(folder_.path());
  write(
      "Burst.plist",
      "picture glow.png\nblend additive\nrate 120\nlasts 0.45\nlife 9\nspeed 20 90\npull 0 -60\nsize 10 26\n"
      "color 255 220 120 255\nendcolor 255 80 40 255\n");
  Scene* scene = Scene::create();
  ColorLayer* ground = ColorLayer::create({10, 40, 75}, 255);
  scene->add(ground);
  Node* nodes = galleryNodes();
  nodes->setPosition({0, 290});
  scene->add(nodes);
  scene->add(galleryWidgets(folder_.path()));
  Director::replaceScene(scene);
  for (int i = 0; i < 40; ++i) Director::step(Director::kFrameTime, i > 36);

  std::string kept = SOURCE_FOLDER "/tests/engine/gallery/Gallery.png";
  std::string now = BUILD_FOLDER "/Gallery.png";
  ASSERT_TRUE(Director::savePicture(now));
  Image expected = Image::read(kept);
  Image shown = Image::read(now);
  ASSERT_EQ(shown.width, expected.width);
  ASSERT_EQ(shown.height, expected.height);
  EXPECT_LE(difference(shown, expected), kMostOff) << "compare " << now << " with " << kept;
}

// A phone may take away what the graphics card holds while the player is elsewhere.
TEST_F(Gallery, LooksTheSameWhenTheGraphicsCardHasForgottenItAll) {
  paintGalleryPictures(folder_.path());
  Scene* scene = Scene::create();
  scene->add(galleryWidgets(folder_.path()));
  Director::replaceScene(scene);
  for (int i = 0; i < 4; ++i) Director::step(Director::kFrameTime);
  std::string before = BUILD_FOLDER "/GalleryBefore.png";
  ASSERT_TRUE(Director::savePicture(before));

  SDL_Renderer* lost = Window::renderer();
  SDL_Event reset{.type = SDL_RENDER_DEVICE_RESET};
  SDL_PushEvent(&reset);
  Input::deliver();
  EXPECT_NE(Window::renderer(), lost);
  Director::step(0);
  std::string after = BUILD_FOLDER "/GalleryAfter.png";
  ASSERT_TRUE(Director::savePicture(after));
  EXPECT_EQ(difference(Image::read(before), Image::read(after)), 0);
}
