#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// A picture in the computer's own memory, to look at its pixels or to save it.
struct Image {
  int width = 0;
  int height = 0;
  // Red, green, blue and alpha of each pixel, rows from the bottom. Colours are multiplied by their alpha.
  std::vector<uint8_t> pixels;

  const uint8_t* pixel(int x, int y) const { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }

  // Empty when the file is missing or broken.
  static Image read(const std::string& file);
  // What has been drawn so far on the current render target; all clear without a window.
  static Image readBack(int width, int height);
  // Writes a PNG file. `path` is a full path, or a name in the writable folder.
  bool save(const std::string& path) const;
};

}  // namespace engine
