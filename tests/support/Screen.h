#pragma once

#include <gtest/gtest.h>

#include <string>

#include "TestFolders.h"
#include "engine/draw/Image.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Canvas.h"
#include "support/TemporaryFolder.h"

// A screen in memory, and a folder whose files the game finds before its own.
//
// The window stays open to the end of the test's process: an unloaded GL driver leaks.
class Screen : public testing::Test {
 protected:
  Screen() {
    engine::Files::setRoot(BUILD_FOLDER);
    engine::Files::setWritablePath(folder_.path() + "player");
    engine::Files::setSearchPaths({folder_.path(), "lumaroke"});
    EXPECT_TRUE(engine::Window::open("test", 1136, 640, true));
  }

  void write(const std::string& file, const std::string& bytes) {
    EXPECT_TRUE(engine::Files::write(folder_.path() + file, bytes));
  }

  // Saves a picture whose pixels the function gives as 0xRRGGBBAA; y counts from the bottom.
  template <class Pixel>
  void paint(const std::string& file, int width, int height, Pixel pixel) {
    engine::Image image = {width, height, {}};
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        uint32_t color = pixel(x, y);
        for (int shift : {24, 16, 8, 0}) image.pixels.push_back(static_cast<uint8_t>(color >> shift));
      }
    }
    EXPECT_TRUE(image.save(folder_.path() + file));
  }

  // What the node draws on a transparent canvas of that size.
  static engine::Image seen(engine::Node* node, int width = 100, int height = 100) {
    engine::Canvas* canvas = engine::Canvas::create(static_cast<float>(width), static_cast<float>(height));
    canvas->paint(node);
    return canvas->pixels();
  }

  // The pixel as 0xRRGGBBAA.
  static uint32_t at(const engine::Image& image, int x, int y) {
    const uint8_t* pixel = image.pixel(x, y);
    return static_cast<uint32_t>(pixel[0]) << 24 | pixel[1] << 16 | pixel[2] << 8 | pixel[3];
  }

  TemporaryFolder folder_;
};
