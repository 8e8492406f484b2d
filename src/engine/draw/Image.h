#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// A picture in the computer's own memory, to look at its pixels or to save it.
struct Image {
  int width = 0;
  int height = 0;
  std::vector<uint8_t>
      pixels;  // red, green, blue, alpha; rows from the bottom; colours multiplied by their alpha

  const uint8_t* pixel(int x, int y) const { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }

  // Empty when the file is missing or broken.
  static Image read(const std::string& file);
  // What has been drawn so far on the texture or window that is being drawn on; all clear without a window.
  static Image readBack(int width, int height);
  // As a PNG file: a full path, or a name in the writable folder.
  bool save(const std::string& path) const;
};

}  // namespace engine
