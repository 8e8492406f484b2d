// Where the phone's shell starts the game: its activity loads the library, makes something to draw on, and
// calls this on a thread of the game's own.

#include <SDL_filesystem.h>
#include <SDL_hints.h>
#include <SDL_main.h>
#include <SDL_video.h>

#include <cstdlib>

#include "app/App.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/files/Package.h"
#include "engine/scene/Director.h"
#include "net/service/GameService.h"

int SDL_main(int, char**) {
  engine::Random::setRunSeed(engine::Clock::now().seconds);
  engine::Files::setRoot(engine::Package::kRoot);
  char* folder = SDL_GetPrefPath("", "tidewick");
  engine::Files::setWritablePath(folder);
  SDL_free(folder);
  GameService::standIn();
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");  // the game handles "back" itself
  // In the background SDL would hold the game in its event loop, maybe before it has saved. The game rests by
  // itself.
  SDL_SetHint(SDL_HINT_ANDROID_BLOCK_ON_PAUSE, "0");
  if (!engine::Director::open({})) return 1;
  SDL_SetWindowFullscreen(engine::Window::handle(), SDL_WINDOW_FULLSCREEN_DESKTOP);  // hides the phone's bars
  App::start();
  App::play();
  // The process outlives the activity, and the next game in it would find the remains of this one. Threads
  // still run, so nothing is torn down.
  std::quick_exit(App::end() ? 0 : 1);
}
