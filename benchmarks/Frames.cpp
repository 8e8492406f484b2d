// What the engine costs over the bare graphics library: the same sprites are drawn by both, in turns, in one
// process. Prints one figure a line: name, value, unit.
#include <SDL.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "Allocations.h"
#include "engine/action/Action.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Window.h"
#include "engine/scene/Director.h"
#include "engine/scene/Sprite.h"

using namespace engine;

namespace {

constexpr int kSheetSide = 512;  // pixels
constexpr int kSpriteSide = 8;   // small, so that filling in pixels does not hide what the engine costs
constexpr int kFrames = 301;     // of each kind, in turns
constexpr int kWarmUp = 60;      // frames that don't count

double seconds() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

double median(std::vector<double> values) {
  std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
  return values[values.size() / 2];
}

// Waits until the frame is really drawn, as the engine does off screen.
void finish() {
  uint32_t pixel = 0;
  SDL_Rect corner = {0, 0, 1, 1};
  SDL_RenderReadPixels(Window::renderer(), &corner, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

// Soft discs in the colours of the sheet, side by side.
Ref<Texture> makeSheet(int number) {
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormat(0, kSheetSide, kSheetSide, 32, SDL_PIXELFORMAT_RGBA32);
  for (int y = 0; y < kSheetSide; ++y) {
    auto* row = reinterpret_cast<uint32_t*>(static_cast<char*>(surface->pixels) + y * surface->pitch);
    for (int x = 0; x < kSheetSide; ++x) {
      int dx = x % kSpriteSide - kSpriteSide / 2;
      int dy = y % kSpriteSide - kSpriteSide / 2;
      int alpha = std::clamp(300 - (dx * dx + dy * dy) * 10, 0, 255);
      row[x] = SDL_MapRGBA(surface->format, alpha, alpha * number / 8, alpha / 2, alpha);
    }
  }
  Ref<Texture> texture = Texture::create(surface);
  SDL_FreeSurface(surface);
  return texture;
}

Ref<Picture> makePicture(const Ref<Texture>& sheet, int number) {
  constexpr int kColumns = kSheetSide / kSpriteSide;
  Ref<Picture> picture = new Picture;
  picture->texture = sheet;
  picture->size = {kSpriteSide, kSpriteSide};
  picture->area = {{static_cast<float>(number % kColumns * kSpriteSide),
                    static_cast<float>(number / kColumns % kColumns * kSpriteSide)},
                   picture->size};
  return picture;
}

struct Quads {
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
};

// Draws the same sprites with the engine and with the bare library, and measures both.
class Contest {
 public:
  Contest(int sprites, int sheets) {
    for (int i = 0; i < sheets; ++i) sheets_.push_back(makeSheet(i + 1));
    Scene* scene = Scene::create();
    for (int i = 0; i < sprites; ++i) {
      Sprite* sprite = Sprite::create(makePicture(sheets_[i % sheets], i / sheets).get());
      sprite->setPosition({static_cast<float>(i * 37 % 1136), static_cast<float>(i * 53 % 640)});
      sprite->setOpacity(128);
      sprite->run(forever(rotateBy(1 + i % 7, i % 2 ? 360 : -360)));
      Vec2 way = {static_cast<float>(i % 101 - 50), static_cast<float>(i % 89 - 44)};
      sprite->run(forever(sequence({moveBy(1.5f, way), moveBy(1.5f, -way)})));
      scene->add(sprite, sheets > 1 ? i * 31 % 1000 : 0);
    }
    Director::replaceScene(scene);
    Director::step(Director::kFrameTime);
  }

  // How many seconds a frame takes with the engine, and with the bare library.
  std::pair<double, double> run() {
    std::vector<double> engineTimes;
    std::vector<double> bareTimes;
    for (int frame = 0; frame < kWarmUp + kFrames; ++frame) {
      long before = allocations;
      double start = seconds();
      Director::step(Director::kFrameTime);
      double engineTime = seconds() - start;
      if (frame >= kWarmUp) allocations_ += allocations - before;

      capture();
      start = seconds();
      drawBare();
      double bareTime = seconds() - start;
      if (frame < kWarmUp) continue;
      engineTimes.push_back(engineTime);
      bareTimes.push_back(bareTime);
    }
    return {median(engineTimes), median(bareTimes)};
  }

  long allocationsInFrames() const { return allocations_; }

 private:
  // The quads of the frame that the engine has just drawn, in its order.
  void capture() {
    runs_.clear();
    const Texture* last = nullptr;
    for (const Ref<Node>& node : Director::runningScene()->children()) {
      auto* sprite = static_cast<Sprite*>(node.get());
      const Picture& picture = *sprite->picture();
      if (picture.texture.get() != last) runs_.emplace_back(picture.texture->handle(), Quads{});
      last = picture.texture.get();
      add(runs_.back().second, picture, sprite->toScreenTransform(), sprite->opacity());
    }
  }

  static void add(Quads& quads, const Picture& picture, const Affine& place, uint8_t opacity) {
    int first = static_cast<int>(quads.vertices.size());
    for (Vec2 share : {Vec2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) {
      Vec2 point = place.apply({share.x * picture.size.width, share.y * picture.size.height});
      quads.vertices.push_back({{point.x, kDesignHeight - point.y},
                                {opacity, opacity, opacity, opacity},
                                {(picture.area.x + share.x * picture.area.width) / kSheetSide,
                                 (picture.area.y + (1 - share.y) * picture.area.height) / kSheetSide}});
    }
    for (int corner : {0, 1, 2, 0, 2, 3}) quads.indices.push_back(first + corner);
  }

  void drawBare() {
    SDL_Renderer* renderer = Window::renderer();
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    for (const auto& [texture, quads] : runs_)
      SDL_RenderGeometry(renderer, texture, quads.vertices.data(), static_cast<int>(quads.vertices.size()),
                         quads.indices.data(), static_cast<int>(quads.indices.size()));
    finish();
    SDL_RenderPresent(renderer);
  }

  std::vector<Ref<Texture>> sheets_;
  std::vector<std::pair<SDL_Texture*, Quads>> runs_;
  long allocations_ = 0;
};

void report(const char* name, double value, const char* unit) {
  std::printf("%s %.3f %s\n", name, value, unit);
}

void compare(const char* name, int sprites, int sheets) {
  Contest contest(sprites, sheets);
  auto [engineTime, bareTime] = contest.run();
  std::string label = name;
  report((label + "_engine").c_str(), engineTime * 1000, "ms");
  report((label + "_bare").c_str(), bareTime * 1000, "ms");
  report((label + "_ratio").c_str(), engineTime / bareTime, "times");
  report((label + "_allocations").c_str(), static_cast<double>(contest.allocationsInFrames()) / kFrames,
         "per_frame");
}

size_t memoryInUse() {
  return mallinfo2().uordblks;
}

// Makes, shows and drops 10,000 nodes again and again.
void churn() {
  constexpr int kRounds = 100;
  constexpr int kNodes = 10000;
  Ref<Texture> sheet = makeSheet(1);
  Ref<Picture> picture = makePicture(sheet, 0);
  size_t first = 0;
  double start = seconds();
  for (int round = 0; round < kRounds; ++round) {
    Scene* scene = Scene::create();
    for (int i = 0; i < kNodes; ++i) {
      Sprite* sprite = Sprite::create(picture.get());
      sprite->run(forever(rotateBy(1, 360)));
      scene->add(sprite);
    }
    Director::replaceScene(scene);
    Director::step(Director::kFrameTime);
    Director::replaceScene(Scene::create());
    Director::step(Director::kFrameTime);
    if (round == kRounds / 10) first = memoryInUse();
  }
  report("churn_round", (seconds() - start) / kRounds * 1000, "ms");
  report("churn_growth", (static_cast<double>(memoryInUse()) - static_cast<double>(first)) / 1024, "KiB");
}

}  // namespace

int main() {
  // Draws on all processors, as a player's driver does.
  setenv("LP_NUM_THREADS", std::to_string(std::thread::hardware_concurrency()).c_str(), 0);
  WindowOptions options;
  options.offscreen = true;
  if (!Director::open(options)) return 1;
  compare("one_sheet_5000", 5000, 1);
  compare("eight_sheets_2000", 2000, 8);
  churn();
  return 0;
}
