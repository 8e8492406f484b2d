/*
 * Makes the gallery's pictures from formulas, so that no image files have to be kept. Shapes are
 * functions that give colour and opacity at a point; paint samples them and saves the result.
 * paintFish also writes the text files that say where the fish lie in their sheet and how they
 * form an animation, and those numbers must match the areas it paints. File names and sizes are
 * relied on by the gallery's nodes.
 */
#include "engine/gallery/GalleryPictures.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Geometry.h"
#include "engine/draw/Image.h"
#include "engine/files/Files.h"

using namespace engine;

namespace {

// A default Paint has no opacity and stands for an empty place.
struct Paint {
  Color color;
  float opacity = 0;
};

// Saves a picture whose colours `look` returns; y counts from the bottom. Each pixel is the mean of 4 x 4
// samples, so that edges are smooth.
template <class Look>
void paint(const std::string& path, int width, int height, Look look) {
  constexpr int kPlaces = 4;
  Image image{width, height, {}};
  // The lowest row is stored first.
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      float sums[4] = {};
      for (int i = 0; i < kPlaces * kPlaces; ++i) {
        // Samples lie at 0.125, 0.375, 0.625 and 0.875 of a pixel, so none falls on its border.
        Paint place = look(x + (i % kPlaces + 0.5f) / kPlaces, y + (i / kPlaces + 0.5f) / kPlaces);
        const uint8_t channels[] = {place.color.red, place.color.green, place.color.blue, 255};
        // Colours are stored multiplied by opacity, so clear samples do not tint an edge. White on
        // 8 of 16 samples gives 2040 / 16, cut to 127, in all four channels.
        for (int c = 0; c < 4; ++c) sums[c] += channels[c] * place.opacity;
      }
      for (float sum : sums) image.pixels.push_back(static_cast<uint8_t>(sum / (kPlaces * kPlaces)));
    }
  }
  image.save(path);
}

// part has to lie between 0 and 1, or the result may not fit a byte. Falling channels work too:
// 200 to 100 at 0.25 gives 175.
Color mix(Color low, Color high, float part) {
  auto channel = [part](uint8_t a, uint8_t b) { return static_cast<uint8_t>(a + (b - a) * part); };
  return {channel(low.red, high.red), channel(low.green, high.green), channel(low.blue, high.blue)};
}

void paintRounded(const std::string& path, int width, int height, float radius, Color top, Color bottom) {
  paint(path, width, height, [=](float x, float y) -> Paint {
    // How far the point lies beyond the straight part, towards a corner. With width 48 and radius
    // 12, x = 4 gives 8, x = 20 gives 0 and x = 40 gives 4.
    float outX = std::max({radius - x, x - (width - radius), 0.0f});
    float outY = std::max({radius - y, y - (height - radius), 0.0f});
    return {mix(bottom, top, y / height), std::hypot(outX, outY) < radius ? 1.0f : 0.0f};
  });
}

// The ten digits side by side, made of bars like those of a clock.
void paintDigits(const std::string& path) {
  // The same cell size is passed to DigitLabel::create in the gallery; both have to change
  // together.
  constexpr int kWidth = 20;
  constexpr int kHeight = 32;
  // Top, upper left, upper right, middle, lower left, lower right, bottom.
  constexpr const char* kBars[] = {"1110111", "0010010", "1011101", "1011011", "0111010",
                                   "1101011", "1101111", "1010010", "1111111", "1111011"};
  static const Rect kPlaces[] = {{3, 26, 14, 4}, {2, 15, 4, 14}, {14, 15, 4, 14}, {3, 14, 14, 4},
                                 {2, 3, 4, 14},  {14, 3, 4, 14}, {3, 2, 14, 4}};
  paint(path, 10 * kWidth, kHeight, [&](float x, float y) -> Paint {
    // Samples stay below x = 200, so the index stays within 0 to 9.
    const char* bars = kBars[static_cast<int>(x) / kWidth];
    for (int i = 0; i < 7; ++i) {
      if (bars[i] == '1' && kPlaces[i].contains({std::fmod(x, static_cast<float>(kWidth)), y}))
        return {mix({245, 160, 40}, {255, 240, 150}, y / kHeight), 1};
    }
    return {};
  });
}

// A point of a fish of 96 x 48 that swims to the left, its tail bent up or down.
Paint fish(float x, float y, float bend) {
  // Up to x = 40 the fish is straight, then the bend grows with the square: 5 points at x = 90 for
  // a bend of 1.
  float middle = 24 + bend * std::max(0.0f, x - 40) * std::max(0.0f, x - 40) / 500;
  float across = y - middle;
  // The pupil lies inside the white of the eye, and both inside the body, so the smallest has to
  // be tested first.
  if (std::hypot(x - 17, across - 5) < 2.2f) return {{20, 25, 40}, 1};
  if (std::hypot(x - 17, across - 5) < 4.5f) return {{255, 255, 255}, 1};
  bool body = std::pow((x - 37) / 34, 2) + std::pow(across / 17, 2) < 1;
  // The tail widens from x = 62; from x = 84 the second bound cuts a notch. At x = 90 it reaches
  // from 5.4 to 16.5 on both sides of the middle.
  bool tail = x > 62 && x < 94 && std::abs(across) < (x - 60) * 0.55f && std::abs(across) > (x - 84) * 0.9f;
  if (!body && !tail) return {};
  bool stripe = body && std::fmod(x + across * 0.2f, 18.0f) < 6 && x > 28;
  Color color = stripe ? Color{255, 245, 225} : Color{255, 130, 50};
  return {mix(mix(color, {150, 40, 60}, 0.45f), color, std::clamp(0.5f + across / 24, 0.0f, 1.0f)), 1};
}

// Two pictures of the fish, one below the other, and a third to their right, turned by 90 degrees clockwise.
void paintFish(const std::string& folder) {
  constexpr int kHeight = 150;
  paint(folder + "fish.png", 150, kHeight, [](float x, float yUp) -> Paint {
    // The sheet's areas count from the top, while paint counts from the bottom.
    float y = kHeight - yUp;
    if (x < 96 && y < 48) return fish(x, 48 - y, -1);
    if (x < 96 && y >= 50 && y < 98) return fish(x, 98 - y, 0);
    // Turned clockwise, the head points up and the back to the right, so y runs along the fish and
    // x across it.
    if (x >= 100 && x < 148 && y < 96) return fish(y, x - 100, 1);
    return {};
  });
  auto frame = [](const char* name, const char* area, const char* turned) {
    return std::string("<key>") + name + "</key><dict><key>frame</key><string>" + area +
           "</string><key>rotated</key><" + turned + "/></dict>";
  };
  // The area of the turned fish keeps its upright size of 96 x 48, although it covers 48 x 96 in
  // the sheet.
  Files::write(folder + "fish.plist",
               "<plist><dict><key>frames</key><dict>" + frame("fish_1.png", "{{0,0},{96,48}}", "false") +
                   frame("fish_2.png", "{{0,50},{96,48}}", "false") +
                   frame("fish_3.png", "{{100,0},{96,48}}", "true") + "</dict></dict></plist>");
  Files::write(folder + "SheetIndex.txt", "fish.plist\n  fish_1.png\n  fish_2.png\n  fish_3.png\n");
  Files::write(folder + "Swim.plist", "delay 0.25\nframes fish_#.png 1 3\n");
}

}  // namespace

void paintGalleryPictures(const std::string& folder) {
  paintRounded(folder + "frame.png", 48, 48, 12, {110, 170, 235}, {50, 95, 170});
  paintRounded(folder + "button.png", 60, 48, 18, {130, 215, 95}, {45, 130, 50});
  paintRounded(folder + "dimmed.png", 60, 48, 18, {150, 160, 165}, {85, 95, 100});
  // A radius of half the side makes a full circle.
  paintRounded(folder + "disc.png", 36, 36, 18, {255, 240, 170}, {240, 165, 45});
  paintRounded(folder + "bar.png", 40, 22, 10, {255, 190, 95}, {240, 110, 30});
  paint(folder + "glow.png", 64, 64, [](float x, float y) -> Paint {
    float near = std::max(0.0f, 1 - std::hypot(x - 32, y - 32) / 32);
    // Squaring lets the light fade softly: halfway to the rim the opacity is 0.25, and at the rim
    // 0.
    return {{255, 255, 255}, near * near};
  });
  paintDigits(folder + "digits.png");
  paintFish(folder);
}
