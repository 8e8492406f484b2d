#include "engine/draw/Image.h"

#include <SDL.h>
#include <png.h>

#include <algorithm>
#include <cstring>

#include "engine/draw/Decoder.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

// Rows from the top become rows from the bottom.
void flipRows(Image& image) {
  size_t row = static_cast<size_t>(image.width) * 4;
  for (int low = 0, high = image.height - 1; low < high; ++low, --high) {
    uint8_t* first = &image.pixels[low * row];
    std::swap_ranges(first, first + row, &image.pixels[high * row]);
  }
}

// PNG files hold colours as they are, not multiplied by their alpha.
void divideByAlpha(Image& image) {
  for (size_t i = 0; i < image.pixels.size(); i += 4) {
    int alpha = image.pixels[i + 3];
    if (alpha == 0 || alpha == 255) continue;
    for (size_t c = i; c < i + 3; ++c)
      image.pixels[c] = static_cast<uint8_t>(std::min(255, (image.pixels[c] * 255 + alpha / 2) / alpha));
  }
}

// Compresses quickly rather than well. Rows come from the bottom.
std::string asPng(const Image& image) {
  png_image header = {};
  header.version = PNG_IMAGE_VERSION;
  header.width = image.width;
  header.height = image.height;
  header.format = PNG_FORMAT_RGBA;
  header.flags = PNG_IMAGE_FLAG_FAST;
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(header);
  std::string bytes(size, 0);
  if (!png_image_write_to_memory(&header, bytes.data(), &size, 0, image.pixels.data(), -4 * image.width,
                                 nullptr))
    return "";
  bytes.resize(size);
  return bytes;
}

}  // namespace

Image Image::read(const std::string& file) {
  Surface surface = decode(Files::read(file));
  if (!surface) return {};
  Image image = {surface->w, surface->h, {}};
  size_t row = static_cast<size_t>(image.width) * 4;
  image.pixels.resize(row * image.height);
  for (int y = 0; y < image.height; ++y)
    std::memcpy(&image.pixels[y * row], static_cast<uint8_t*>(surface->pixels) + y * surface->pitch, row);
  flipRows(image);
  return image;
}

Image Image::readBack(int width, int height) {
  Image image = {width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height * 4)};
  if (!Window::isOpen() || image.pixels.empty()) return image;
  SDL_Rect all = {0, 0, width, height};
  SDL_RenderReadPixels(Window::renderer(), &all, SDL_PIXELFORMAT_RGBA32, image.pixels.data(), width * 4);
  flipRows(image);
  return image;
}

bool Image::save(const std::string& path) const {
  if (pixels.empty()) return false;
  Image plain = *this;
  divideByAlpha(plain);
  std::string bytes = asPng(plain);
  return !bytes.empty() && Files::write(path, bytes);
}

}  // namespace engine
