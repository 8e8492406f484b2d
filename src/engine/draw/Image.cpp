#include "engine/draw/Image.h"

#include <SDL.h>
#include <SDL_image.h>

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

size_t appendTo(SDL_RWops* stream, const void* bytes, size_t size, size_t count) {
  static_cast<std::string*>(stream->hidden.unknown.data1)
      ->append(static_cast<const char*>(bytes), size * count);
  return count;
}

std::string asPng(SDL_Surface* surface) {
  std::string bytes;
  SDL_RWops* stream = SDL_AllocRW();
  stream->hidden.unknown.data1 = &bytes;
  stream->write = appendTo;
  stream->size = [](SDL_RWops*) -> Sint64 { return -1; };
  stream->seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
  stream->close = [](SDL_RWops* self) {
    SDL_FreeRW(self);
    return 0;
  };
  if (IMG_SavePNG_RW(surface, stream, 1) != 0) bytes.clear();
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
  Image upright = *this;
  flipRows(upright);
  divideByAlpha(upright);
  Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(upright.pixels.data(), width, height, 32, width * 4,
                                                     SDL_PIXELFORMAT_RGBA32));
  std::string bytes = surface ? asPng(surface.get()) : "";
  return !bytes.empty() && Files::write(path, bytes);
}

}  // namespace engine
