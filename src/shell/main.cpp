#include <SDL_filesystem.h>
#include <SDL_messagebox.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "app/App.h"
#include "core/texts/FileString.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/sound/Sound.h"
#include "net/service/GameService.h"
#include "shell/DesktopInput.h"
#include "shell/DesktopShell.h"
#include "shell/Options.h"
#include "shell/ScriptPlayer.h"
#include "ui/PopDialog.h"

using engine::Director;

namespace {

using Time = std::chrono::steady_clock;

constexpr const char* kName = "Tidewick";
constexpr int kRunsAlreadyText = 3033;
constexpr int kNotSavedText = 3034;

constexpr auto kFrame = std::chrono::microseconds(15600);  // the screen itself waits for the rest of its 60th
constexpr auto kHiddenRest = std::chrono::milliseconds(50);  // between two looks at a hidden window
constexpr float kLongestFrame = 0.25f;                       // s; a stall must not throw the fish about
constexpr float kLongestStep = 1 / 30.0f;                    // s; in a longer one shots fly through fish

// The resources lie beside the program, from wherever it is called.
std::string programFolder() {
  char* path = SDL_GetBasePath();
  std::string folder = path ? path : ".";
  SDL_free(path);
  return folder;
}

void prepare(const Options& options) {
  if (options.headless) setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
  if (options.date || !options.script.empty()) {
    engine::Clock::startScripted(options.date.value_or(engine::Clock::now().seconds));
  }
  engine::Random::setRunSeed(options.seed.value_or(engine::Clock::now().seconds));
  engine::Files::setRoot(programFolder());
  engine::Files::setWritablePath(options.data);
  App::findResources();  // what stops the game here is told in the player's language
}

// What the player must know: a text, and the file or folder that it speaks of. The game waits until he has
// read it.
void tell(int text, const std::string& path, bool isSeen) {
  std::string message = FileString::getStringByID(text, {path});
  engine::Log::warning("%s", message.c_str());
  if (!isSeen) return;
  // The system's box has no letters for these two.
  constexpr int kKhmerTable = 4;
  constexpr int kThaiTable = 5;
  int table = FileString::getCountryByFile();
  std::string boxed =
      table == kKhmerTable || table == kThaiTable ? FileString::getEnglish(text, {path}) : message;
  if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_WARNING, kName, boxed.c_str(), engine::Window::handle()) == 0)
    return;
  // Not every system has one.
  if (Director::runningScene()) PopDialog::createOk(message);
}

// Says once that the disk refuses what the player has won.
void watchSaving(bool isSeen) {
  static bool told = false;
  if (told || engine::Files::unsaved().empty()) return;
  told = true;
  tell(kNotSavedText, engine::Files::unsaved().front(), isSeen);
}

// What has happened since the last frame; only its end is drawn.
void playFrame(float seconds) {
  int steps = std::max(static_cast<int>(std::ceil(seconds / kLongestStep)), 1);
  for (int left = steps; left > 0; --left) Director::step(seconds / static_cast<float>(steps), left == 1);
}

// Frames at the screen's pace until the player leaves.
void playByHand() {
  auto last = Time::now();
  while (!Director::isEnding()) {
    if (!DesktopInput::deliver()) break;
    bool hidden = DesktopInput::isWindowHidden();
    if (hidden != Director::isPaused()) hidden ? App::toBackground() : App::toForeground();
    if (hidden) {
      std::this_thread::sleep_for(kHiddenRest);
      last = Time::now();
      continue;
    }
    std::this_thread::sleep_until(last + kFrame);
    auto now = Time::now();
    playFrame(std::min(std::chrono::duration<float>(now - last).count(), kLongestFrame));
    watchSaving(true);
    last = now;
  }
}

}  // namespace

int main(int count, char** arguments) {
  if (Options::isHelpWanted(count, arguments)) {
    std::puts(Options::kHelp);
    return 0;
  }
  std::optional<Options> options = Options::parse(count, arguments);
  if (!options) return 2;
  prepare(*options);
  bool isSeen = !options->headless && options->script.empty();
  if (!engine::Files::claimWritablePath()) {
    tell(kRunsAlreadyText, options->data, isSeen);
    return 1;
  }
  DesktopShell::connect(options->country);
  GameService::standIn();
  bool isDrawn = Director::open({kName, options->width, options->height, options->headless});
  if (options->script.empty() && (!isDrawn || engine::Window::isOffscreen())) {
    const char* display = std::getenv("DISPLAY");
    engine::Log::error(
        "No screen can be reached (DISPLAY=%s). Without one the game plays scripts: --headless --script FILE",
        display ? display : "");
    return 1;
  }
  App::start();
  bool good = true;
  if (options->script.empty()) {
    playByHand();
  } else {
    good = ScriptPlayer(options->texts).play(options->script);
  }
  Director::close();
  good = engine::Files::flush() && good;  // with what the last screen has saved as it left
  watchSaving(isSeen);
  engine::Sound::end();
  return good && engine::Log::errors() == 0 ? 0 : 1;
}
