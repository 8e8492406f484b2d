#include "engine/draw/Texture.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <chrono>
#include <deque>
#include <future>
#include <map>
#include <set>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Decoder.h"
#include "engine/draw/Leftovers.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

std::map<std::string, Ref<Texture>>& cache() {
  static auto* all = new std::map<std::string, Ref<Texture>>;
  return *all;
}

std::set<Texture*>& everyTexture() {
  static auto* all = new std::set<Texture*>;
  return *all;
}

Surface readInBackground(const std::string& file) {
  Surface pixels = decode(Files::read(file));
  SDL_TLSCleanup();  // SDL frees a thread's data by itself only if it started the thread
  return pixels;
}

// The longest opaque stretch of a row of pixels.
std::pair<int, int> opaqueStretch(const uint8_t* row, int width) {
  constexpr int kAlpha = 3;
  std::pair<int, int> longest = {0, 0};
  for (int x = 0; x < width; ++x) {
    int start = x;
    while (x < width && row[4 * x + kAlpha] == 255) ++x;
    if (x - start > longest.second - longest.first) longest = {start, x};
  }
  return longest;
}

// Reads pictures in the background, two at a time, and hands them over in the order in which they were asked
// for. Each step of the game takes one at most, since that keeps the graphics card busy for a moment.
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
    // Loads the decoders now: later, two threads might do so at the same time.
    IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    jobs_.push_back({file, done, nullptr, {}});
    readNext();
    Scheduler::every({this, &Loader::look});
  }

 private:
  struct Job {
    std::string file;
    Handler<Texture*> done;
    Ref<Texture> known;  // the picture, if it doesn't have to be read
    std::future<Surface> pixels;
  };
  static constexpr size_t kAtATime = 2;

  void readNext() {
    for (size_t i = 0; i < std::min(jobs_.size(), kAtATime); ++i) {
      Job& next = jobs_[i];
      if (next.known || next.pixels.valid()) continue;
      auto known = cache().find(next.file);
      if (known != cache().end()) {
        next.known = known->second;
      } else {
        next.pixels = std::async(std::launch::async, readInBackground, next.file);
      }
    }
  }

  // A scripted run sees the picture on the next step, however fast the machine is.
  static bool isReady(const Job& job) {
    return job.known || Clock::isScripted() ||
           job.pixels.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }

  void look(float) {
    if (!isReady(jobs_.front())) return;
    Job job = std::move(jobs_.front());
    jobs_.pop_front();
    Texture* texture = job.known ? job.known.get() : Textures::keep(job.file, job.pixels.get().get());
    if (jobs_.empty()) {
      Scheduler::stop({this, &Loader::look});
    } else {
      readNext();
    }
    Leftovers::keepOnce(job.file);
    job.done(texture);
  }

  std::deque<Job> jobs_;
};

}  // namespace

Texture::Texture() {
  everyTexture().insert(this);
}

Texture::~Texture() {
  everyTexture().erase(this);
  if (handle_) SDL_DestroyTexture(handle_);
}

Texture* Texture::createTarget(int width, int height) {
  if (width <= 0 || height <= 0 || width > kLargestSide || height > kLargestSide) return nullptr;
  auto* texture = new Texture;
  texture->width_ = width;
  texture->height_ = height;
  texture->isTarget_ = true;
  texture->makeTarget();
  return texture;
}

void Texture::makeTarget() {
  SDL_Renderer* renderer = Window::renderer();
  if (!renderer) return;
  handle_ = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, width_, height_);
  SDL_SetTextureScaleMode(handle_, SDL_ScaleModeLinear);
  Painter& painter = Window::painter();
  painter.pushTarget(this, 1);
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, 0);
  SDL_RenderClear(renderer);
  painter.popTarget();
}

Texture* Texture::create(SDL_Surface* pixels) {
  auto* texture = new Texture;
  texture->width_ = pixels->w;
  texture->height_ = pixels->h;
  if (pixels->w >= kDesignWidth && pixels->h >= kDesignHeight) {
    for (int y = 0; y < pixels->h; ++y) {
      const auto* row =
          static_cast<const uint8_t*>(pixels->pixels) + static_cast<ptrdiff_t>(y) * pixels->pitch;
      texture->opaqueRows_.push_back(opaqueStretch(row, pixels->w));
    }
  }
  texture->upload(pixels);
  return texture;
}

void Texture::upload(SDL_Surface* pixels) {
  SDL_Renderer* renderer = Window::renderer();
  if (!renderer) return;
  handle_ =
      SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, pixels->w, pixels->h);
  SDL_SetTextureScaleMode(handle_, SDL_ScaleModeLinear);
  SDL_UpdateTexture(handle_, nullptr, pixels->pixels, pixels->pitch);
}

void Texture::renewAll() {
  for (Texture* texture : everyTexture()) texture->handle_ = nullptr;  // it went with the renderer
  for (Texture* texture : everyTexture()) {
    if (texture->isTarget_) texture->makeTarget();
    if (texture->name_.empty()) continue;
    if (Surface pixels = decode(Files::read(texture->name_))) texture->upload(pixels.get());
  }
}

bool Texture::isLost() const {
  return !handle_ && Window::isOpen();
}

bool Texture::isOpaque(const Rect& area) const {
  if (opaqueRows_.empty()) return false;
  auto first = opaqueRows_.begin() + static_cast<int>(area.y);
  return std::all_of(first, first + static_cast<int>(area.height), [&](const std::pair<int, int>& row) {
    return row.first <= area.x && row.second >= area.right();
  });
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
  std::erase_if(cache(), [](const auto& entry) {
    return entry.second->owners() == 1 && !Leftovers::isKept(entry.first);
  });
}

void Textures::dropAll() {
  cache().clear();
}

}  // namespace engine
