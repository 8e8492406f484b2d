#include "engine/draw/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Texture.h"

namespace engine {
namespace {

SDL_Window* theWindow = nullptr;
SDL_Renderer* theRenderer = nullptr;
bool isInMemory = false;
bool hasFocus = true;

bool giveUp(const char* what) {
  Log::warning("No %s: %s. The game runs without pictures.", what, SDL_GetError());
  if (theWindow) SDL_DestroyWindow(theWindow);
  theWindow = nullptr;
  return false;
}

// Without a screen nothing holds back the next frame, and frames would pile up in the driver. Reading a pixel
// waits until they are drawn.
void waitForFrame() {
  uint32_t pixel = 0;
  SDL_Rect corner = {0, 0, 1, 1};
  SDL_RenderReadPixels(theRenderer, &corner, SDL_PIXELFORMAT_RGBA32, &pixel, sizeof pixel);
}

// Makes a window that is too large for the screen smaller, and keeps its shape.
void fitToScreen(int& width, int& height) {
  constexpr float kShare = 0.9f;  // of what docks and bars leave free; the rest is for the window's frame
  SDL_Rect screen;
  if (SDL_GetDisplayUsableBounds(0, &screen) != 0) return;
  float scale = std::min({1.0f, kShare * screen.w / width, kShare * screen.h / height});
  width = static_cast<int>(width * scale);
  height = static_cast<int>(height * scale);
}

bool makeRenderer() {
  // SDL's own software renderer is no choice: it can't blend as the game needs it.
  constexpr uint32_t kNeeded = SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE;
  theRenderer = SDL_CreateRenderer(theWindow, -1, kNeeded | (isInMemory ? 0 : SDL_RENDERER_PRESENTVSYNC));
  return theRenderer;
}

bool start(const std::string& title, int width, int height, bool offscreen) {
  if (offscreen) {
    // Even if the environment names another driver.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    // Nobody may be looking at events, so Ctrl-C has to end the program by itself.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // Where there is no graphics card, Mesa draws on threads of its own. On a busy machine these may write
    // into memory that was given back already; without them it draws on ours.
    setenv("LP_NUM_THREADS", "0", 0);
  }
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return giveUp("screen");
  isInMemory = std::string(SDL_GetCurrentVideoDriver()) == "offscreen";
  if (!isInMemory) fitToScreen(width, height);
  SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
  SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
  theWindow = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!theWindow) return giveUp("window");
  return makeRenderer() || giveUp("renderer");
}

}  // namespace

bool Window::open(const std::string& title, int width, int height, bool offscreen) {
  if (isOpen()) {
    SDL_SetWindowTitle(theWindow, title.c_str());
    SDL_SetWindowSize(theWindow, width, height);
  } else {
    if (!start(title, width, height, offscreen)) return false;
    // Pictures that were read before there was a window aren't in the graphics card.
    Pictures::dropAll();
  }
  painter().beginFrame(Window::width(), Window::height());
  return true;
}

void Window::renew() {
  if (!theRenderer) return;
  SDL_DestroyRenderer(theRenderer);
  makeRenderer();
  Texture::renewAll();
}

bool Window::isOpen() {
  return theRenderer != nullptr;
}

bool Window::isOffscreen() {
  return isInMemory;
}

bool Window::isHidden() {
  uint32_t flags = SDL_GetWindowFlags(theWindow);
  return flags & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN) || (flags & SDL_WINDOW_FULLSCREEN && !hasFocus);
}

void Window::setFocus(bool has) {
  hasFocus = has;
}

int Window::width() {
  int width = 0;
  if (theRenderer) SDL_GetRendererOutputSize(theRenderer, &width, nullptr);
  return width;
}

int Window::height() {
  int height = 0;
  if (theRenderer) SDL_GetRendererOutputSize(theRenderer, nullptr, &height);
  return height;
}

Painter& Window::beginFrame() {
  painter().beginFrame(width(), height());
  if (theRenderer) {
    SDL_SetRenderDrawColor(theRenderer, 0, 0, 0, 255);
    SDL_RenderClear(theRenderer);
  }
  return painter();
}

Image Window::pixels() {
  painter().flush();
  return Image::readBack(width(), height());
}

void Window::endFrame() {
  painter().flush();
  if (!theRenderer) return;
  if (isInMemory) waitForFrame();
  SDL_RenderPresent(theRenderer);
}

Painter& Window::painter() {
  static auto* painter = new Painter;
  return *painter;
}

SDL_Window* Window::handle() {
  return theWindow;
}

SDL_Renderer* Window::renderer() {
  return theRenderer;
}

}  // namespace engine
