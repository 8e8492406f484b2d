#include "OwnTime.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <ctime>
#include <utility>

namespace {

thread_local double inLibraries = 0;  // ms

double milliseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

class Visit {
 public:
  Visit() = default;
  ~Visit() { inLibraries += milliseconds() - start_; }
  Visit(const Visit&) = delete;
  Visit& operator=(const Visit&) = delete;

 private:
  double start_ = milliseconds();
};

}  // namespace

double ownMilliseconds() {
  return milliseconds() - inLibraries;
}

// The linker's --wrap leads the engine's calls to __wrap_NAME. __real_NAME is the library's own function.
#define TIMED(result, name, parameters, arguments) \
  result __real_##name parameters;                 \
  result __wrap_##name parameters {                \
    Visit visit;                                   \
    return __real_##name arguments;                \
  }

extern "C" {
TIMED(SDL_Texture*, SDL_CreateTexture, (SDL_Renderer * renderer, Uint32 format, int access, int w, int h),
      (renderer, format, access, w, h))
TIMED(int, SDL_UpdateTexture, (SDL_Texture * texture, const SDL_Rect* area, const void* pixels, int pitch),
      (texture, area, pixels, pitch))
TIMED(void, SDL_DestroyTexture, (SDL_Texture * texture), (texture))
TIMED(int, SDL_SetRenderTarget, (SDL_Renderer * renderer, SDL_Texture* target), (renderer, target))
TIMED(int, SDL_RenderReadPixels,
      (SDL_Renderer * renderer, const SDL_Rect* area, Uint32 format, void* pixels, int pitch),
      (renderer, area, format, pixels, pitch))
TIMED(void, SDL_RenderPresent, (SDL_Renderer * renderer), (renderer))
// A player's game decodes its sounds in the background; only a scripted run waits for them.
TIMED(Mix_Chunk*, Mix_LoadWAV_RW, (SDL_RWops * file, int closes), (file, closes))
}
