#include "engine/draw/Texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <chrono>
#include <future>
#include <map>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Decoder.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

std::map<std::string, Ref<Texture>>& cache() {
  static auto* all = new std::map<std::string, Ref<Texture>>;
  return *all;
}

Surface readInBackground(const std::string& file) {
  Surface pixels = decode(Files::read(file));
  SDL_TLSCleanup();  // what SDL keeps for a thread goes with it only when SDL started it
  return pixels;
}

// Pictures that are being read in the background, in the order in which they were asked for.
class Loader : public Object {
 public:
  static Loader* share() {
    static Loader* loader = nullptr;
    if (!loader) {
      loader = new Loader;
      loader->retain();
    }
    return loader;
  }

  void start(const std::string& file, const Handler<Texture*>& done) {
    // Otherwise two threads might be the first to need the decoders.
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    jobs_.push_back({file, done, std::async(std::launch::async, readInBackground, file)});
    Scheduler::every({this, &Loader::look});
  }

 private:
  struct Job {
    std::string file;
    Handler<Texture*> done;
    std::future<Surface> pixels;
  };

  // A scripted run sees each picture on the next step, however fast the machine is.
  static bool isReady(const Job& job) {
    return Clock::isScripted() || job.pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }

  void look(float) {
    std::vector<Job> ready;
    while (!jobs_.empty() && isReady(jobs_.front())) {
      ready.push_back(std::move(jobs_.front()));
      jobs_.erase(jobs_.begin());
    }
    if (jobs_.empty()) Scheduler::stop({this, &Loader::look});
    for (Job& job : ready) job.done(Textures::keep(job.file, job.pixels.get().get()));
  }

  std::vector<Job> jobs_;
};

}  // namespace

Texture::~Texture() {
  if (handle_) SDL_DestroyTexture(handle_);
}

Texture* Texture::createTarget(int width, int height) {
  if (width <= 0 || height <= 0 || width > kLargestSide || height > kLargestSide) return nullptr;
  auto* texture = new Texture;
  texture->width_ = width;
  texture->height_ = height;
  if (SDL_Renderer* renderer = Window::renderer()) {
    texture->handle_ =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width, height);
    SDL_SetTextureScaleMode(texture->handle_, SDL_ScaleModeLinear);
    Painter& painter = Window::painter();
    painter.pushTarget(texture, 1);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
    SDL_RenderClear(renderer);
    painter.popTarget();
  }
  return texture;
}

Texture* Texture::create(SDL_Surface* pixels) {
  auto* texture = new Texture;
  texture->width_ = pixels->w;
  texture->height_ = pixels->h;
  if (SDL_Renderer* renderer = Window::renderer()) {
    texture->handle_ =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, pixels->w, pixels->h);
    SDL_SetTextureScaleMode(texture->handle_, SDL_ScaleModeLinear);
    SDL_UpdateTexture(texture->handle_, nullptr, pixels->pixels, pixels->pitch);
  }
  return texture;
}

Texture* Textures::keep(const std::string& file, SDL_Surface* pixels) {
  auto known = cache().find(file);
  if (known != cache().end()) return known->second.get();
  if (!pixels) {
    if (Log::firstTime("picture " + file))
      Log::error("%s picture %s", Files::exists(file) ? "Broken" : "No", file.c_str());
    return nullptr;
  }
  Texture* texture = Texture::create(pixels);
  texture->name_ = file;
  cache()[file] = texture;
  return texture;
}

Texture* Textures::find(const std::string& file) {
  auto known = cache().find(file);
  if (known != cache().end()) return known->second.get();
  return keep(file, decode(Files::read(file)).get());
}

void Textures::load(const std::string& file, const Handler<Texture*>& done) {
  Loader::share()->start(file, done);
}

void Textures::drop(const std::string& file) {
  cache().erase(file);
}

void Textures::dropUnused() {
  std::erase_if(cache(), [](const auto& entry) { return entry.second->owners() == 1; });
}

void Textures::dropAll() {
  cache().clear();
}

}  // namespace engine
