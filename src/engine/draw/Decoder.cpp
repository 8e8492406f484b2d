#include "engine/draw/Decoder.h"

#include <SDL.h>
#include <SDL_image.h>

#include "engine/draw/Texture.h"

namespace engine {
namespace {

int byteAt(const std::string& bytes, size_t place) {
  return place < bytes.size() ? static_cast<unsigned char>(bytes[place]) : 0;
}

int wordAt(const std::string& bytes, size_t place) {
  return byteAt(bytes, place) << 8 | byteAt(bytes, place + 1);
}

bool isPng(const std::string& bytes) {
  return bytes.compare(0, 8, "\x89PNG\r\n\x1a\n") == 0;
}

bool isJpeg(const std::string& bytes) {
  return bytes.compare(0, 2, "\xff\xd8") == 0;
}

// The PNG reader doesn't notice where the data ends, and may look for the end for ever. So each part of the
// file must lie within it, and the last one is the end mark.
bool isWholePng(const std::string& bytes) {
  constexpr size_t kFrame = 12;  // length, type and check sum around each part
  for (size_t place = 8; place + kFrame <= bytes.size();) {
    size_t length = static_cast<size_t>(wordAt(bytes, place)) << 16 | wordAt(bytes, place + 2);
    if (length > bytes.size() - place - kFrame) return false;
    if (bytes.compare(place + 4, 4, "IEND") == 0) return true;
    place += kFrame + length;
  }
  return false;
}

// Sides of more than 65,535 come back as 65,535: too large either way.
PixelSize pngSize(const std::string& bytes) {
  constexpr size_t kWidth = 16;
  constexpr size_t kHeight = 20;
  if (bytes.size() < kHeight + 4) return {};
  auto side = [&](size_t place) { return wordAt(bytes, place) ? 0xFFFF : wordAt(bytes, place + 2); };
  return {side(kWidth), side(kHeight)};
}

// Walks from marker to marker up to the one that starts a frame.
PixelSize jpegSize(const std::string& bytes) {
  size_t place = 2;
  while (place + 9 <= bytes.size() && byteAt(bytes, place) == 0xFF) {
    int marker = byteAt(bytes, place + 1);
    if (marker == 0xFF) {
      ++place;
      continue;
    }
    bool startsFrame = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
    if (startsFrame) return {wordAt(bytes, place + 7), wordAt(bytes, place + 5)};
    place += 2 + static_cast<size_t>(wordAt(bytes, place + 2));
  }
  return {};
}

}  // namespace

void SurfaceDeleter::operator()(SDL_Surface* surface) const {
  SDL_FreeSurface(surface);
}

void multiplyByAlpha(SDL_Surface& pixels) {
  // SDL multiplies only this format. Its alpha lies in the same place as ours; that red and blue are swapped
  // makes no difference.
  SDL_PremultiplyAlpha(pixels.w, pixels.h, SDL_PIXELFORMAT_ARGB8888, pixels.pixels, pixels.pitch,
                       SDL_PIXELFORMAT_ARGB8888, pixels.pixels, pixels.pitch);
}

PixelSize statedSize(const std::string& bytes) {
  if (isPng(bytes)) return pngSize(bytes);
  if (isJpeg(bytes)) return jpegSize(bytes);
  return {};
}

Surface decode(const std::string& bytes) {
  PixelSize size = statedSize(bytes);
  bool fits = size.width > 0 && size.height > 0 && size.width <= Texture::kLargestSide &&
              size.height <= Texture::kLargestSide;
  if (!fits || (isPng(bytes) && !isWholePng(bytes))) return nullptr;
  SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  Surface pixels(isPng(bytes) ? IMG_LoadPNG_RW(stream) : IMG_LoadJPG_RW(stream));
  SDL_RWclose(stream);
  if (pixels && pixels->format->format != SDL_PIXELFORMAT_RGBA32)
    pixels.reset(SDL_ConvertSurfaceFormat(pixels.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (pixels) multiplyByAlpha(*pixels);
  return pixels;
}

}  // namespace engine
