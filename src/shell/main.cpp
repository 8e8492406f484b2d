#include <SDL_filesystem.h>
#include <SDL_messagebox.h>

#include <cstdio>
#include <cstdlib>
#include <ctime>

#include "app/App.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "engine/sound/Sound.h"
#include "net/service/GameService.h"
#include "shell/DesktopShell.h"
#include "shell/Options.h"
#include "shell/ScriptPlayer.h"

using engine::Director;

namespace {

constexpr const char* kName = "Tidewick";
constexpr int kRunsAlreadyText = 3033;

// The resources lie beside the program, from wherever it is called.
std::string programFolder() {
  char* path = SDL_GetBasePath();
  std::string folder = path ? path : ".";
  SDL_free(path);
  return folder;
}

void prepare(const Options& options) {
  if (options.headless) setenv("SDL_AUDIODRIVER", "dummy", 0);  // nobody listens
  if (options.date) {
    // Days and hours change what happens: only in one time zone does a run go the same way everywhere.
    setenv("TZ", "UTC", 1);
    tzset();
  }
  if (options.date || !options.script.empty()) {
    engine::Clock::startScripted(options.date.value_or(engine::Clock::now().seconds));
  }
  engine::Random::setRunSeed(options.seed.value_or(engine::Clock::now().seconds));
  engine::Files::setRoot(programFolder());
  engine::Files::setWritablePath(options.data);
  App::findResources();  // tell() needs the texts
}

// Tells the player what no screen of the game can tell him now. The text may name the folder.
void tell(int text, const std::string& folder, bool isSeen) {
  std::string message = FileString::getStringByID(text, {folder});
  engine::Log::warning("%s", message.c_str());
  if (!isSeen) return;
  // The system's message box may lack the letters of these two languages.
  constexpr int kKhmerTable = 4;
  constexpr int kThaiTable = 5;
  int table = FileString::getCountryByFile();
  if (table == kKhmerTable || table == kThaiTable) message = FileString::getEnglish(text, {folder});
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_WARNING, kName, message.c_str(), engine::Window::handle());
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
    App::play();
  } else {
    good = ScriptPlayer(options->texts).play(options->script);
  }
  if (!App::end()) {
    tell(text::kDiskFull, options->data, isSeen);
    good = engine::Files::flush() && good;  // the player may have freed some space
  }
  engine::Sound::end();
  return good && engine::Log::errors() == 0 ? 0 : 1;
}
