#include "engine/gallery/GalleryWidgets.h"

#include <algorithm>
#include <cmath>

#include "TestFolders.h"
#include "engine/draw/Image.h"
#include "engine/files/Files.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace {

// A picture whose opacity a function gives, 0 to 1, and whose colour runs from one at the top to one at the
// bottom.
template <class Opacity>
void paint(const std::string& path, int width, int height, Color top, Color bottom, Opacity opacity) {
  Image image{width, height, {}};
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      float part = static_cast<float>(y) / height;
      float alpha = std::clamp(opacity(x + 0.5f, y + 0.5f), 0.0f, 1.0f);
      auto mix = [&](uint8_t low, uint8_t high) {
        return static_cast<uint8_t>((low + (high - low) * part) * alpha);
      };
      uint8_t pixel[] = {mix(bottom.red, top.red), mix(bottom.green, top.green), mix(bottom.blue, top.blue),
                         static_cast<uint8_t>(255 * alpha)};
      image.pixels.insert(image.pixels.end(), pixel, pixel + 4);
    }
  }
  image.save(path);
}

void paintRounded(const std::string& path, int width, int height, float radius, Color top, Color bottom) {
  paint(path, width, height, top, bottom, [=](float x, float y) {
    float outX = std::max({radius - x, x - (width - radius), 0.0f});
    float outY = std::max({radius - y, y - (height - radius), 0.0f});
    return radius - std::hypot(outX, outY) + 0.5f;
  });
}

// The ten digits side by side, made of bars like those of a clock.
void paintDigits(const std::string& path) {
  constexpr int kWidth = 20;
  constexpr int kHeight = 32;
  // Top, upper left, upper right, middle, lower left, lower right, bottom.
  constexpr const char* kBars[] = {"1110111", "0010010", "1011101", "1011011", "0111010",
                                   "1101011", "1101111", "1010010", "1111111", "1111011"};
  struct Bar {
    float x, y, width, height;
  };
  constexpr Bar kPlaces[] = {{3, 26, 14, 4}, {2, 15, 4, 14}, {14, 15, 4, 14}, {3, 14, 14, 4},
                             {2, 3, 4, 14},  {14, 3, 4, 14}, {3, 2, 14, 4}};
  paint(path, 10 * kWidth, kHeight, {255, 240, 150}, {245, 160, 40}, [&](float x, float y) {
    const char* bars = kBars[static_cast<int>(x) / kWidth];
    x = std::fmod(x, kWidth);
    for (int i = 0; i < 7; ++i) {
      const Bar& bar = kPlaces[i];
      bool isInside = x > bar.x && x < bar.x + bar.width && y > bar.y && y < bar.y + bar.height;
      if (isInside && bars[i] == '1') return 1.0f;
    }
    return 0.0f;
  });
}

}  // namespace

Widget* galleryWidgets(const std::string& folder) {
  paintRounded(folder + "frame.png", 48, 48, 12, {110, 170, 235}, {50, 95, 170});
  paintRounded(folder + "button.png", 60, 48, 18, {130, 215, 95}, {45, 130, 50});
  paintRounded(folder + "dimmed.png", 60, 48, 18, {150, 160, 165}, {85, 95, 100});
  paintRounded(folder + "disc.png", 36, 36, 18, {255, 240, 170}, {240, 165, 45});
  paintRounded(folder + "bar.png", 40, 22, 10, {255, 190, 95}, {240, 110, 30});
  paintDigits(folder + "digits.png");
  for (const char* file : {"Widgets.json", "Crab.ExportJson"}) {
    Files::write(folder + file, Files::read(std::string(SOURCE_FOLDER "/tests/engine/gallery/") + file));
  }
  Widget* root = Layouts::load("Widgets.json");
  if (root) root->find<CheckBox>("Box_1")->setSelected(true);
  return root;
}
