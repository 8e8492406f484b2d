#pragma once

#include <memory>
#include <string>

struct SDL_Surface;

namespace engine {

struct SurfaceDeleter {
  void operator()(SDL_Surface* surface) const;
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceDeleter>;

struct PixelSize {
  int width = 0;
  int height = 0;
};

// Multiplies the colours of red, green, blue, alpha pixels by their alpha, as textures want them.
void multiplyByAlpha(SDL_Surface& pixels);

// The size that a PNG or JPEG file states at its start; zero when it is neither, or cut off before that.
PixelSize statedSize(const std::string& bytes);

// The pixels of a PNG or JPEG file: red, green, blue, alpha, colours multiplied by their alpha. Null when the
// bytes are broken or the picture is larger than textures may be; the size is looked at before any memory is
// taken.
Surface decode(const std::string& bytes);

}  // namespace engine
