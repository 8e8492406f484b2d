#pragma once

#include <string>

#include "engine/draw/Image.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {

class Painter;

// What the game is drawn on: a window, or memory in its place. Opened once, it stays to the end of the
// program.
class Window {
 public:
  // Off screen there is no window, and Mesa's software GL draws. False, and a log line, when there is no
  // screen or no renderer: then everything but drawing works. Opening again changes title and size.
  static bool open(const std::string& title, int width, int height, bool offscreen);
  // Call it after a phone has taken the drawing context away, and with it everything in the graphics card.
  static void renew();
  static bool isOpen();
  // Nobody sees the frames: it was opened off screen, or there is no display.
  static bool isOffscreen();
  // Minimised on a desktop, or the player has turned to something else on his phone. A game that fills the
  // screen is also hidden while it lacks the focus: a call or a payment lies over it then.
  static bool isHidden();
  static void setFocus(bool has);
  static int width();  // pixels, as they are now: the player may resize the window
  static int height();

  // A new black frame, and the painter for it.
  static Painter& beginFrame();
  // What has been drawn of this frame.
  static Image pixels();
  // Shows the frame.
  static void endFrame();

  // The one painter; between frames it paints canvases.
  static Painter& painter();
  static SDL_Window* handle();
  static SDL_Renderer* renderer();
};

}  // namespace engine
