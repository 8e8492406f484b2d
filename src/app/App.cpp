#include "app/App.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <thread>

#include "activities/calendar/HolidayActiveHelper.h"
#include "app/PlayerFeatures.h"
#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/NumberedTexts.h"
#include "engine/draw/Window.h"
#include "engine/files/Files.h"
#include "engine/sound/Sound.h"
#include "engine/touch/Input.h"
#include "progression/tasks/EveryTaskHelper.h"
#include "store/IDFAHelper.h"
#include "store/ReissueOrderHelper.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/login/GameLogoLayer.h"
#include "ui/login/LoginBaseLayer.h"
#include "ui/scene/GameScene.h"

using engine::Director;
using engine::Files;
using engine::Sound;

namespace {

using Time = std::chrono::steady_clock;

constexpr auto kFrame = std::chrono::microseconds(15600);  // just under 1/60 s; the screen waits for the rest
constexpr auto kHiddenRest = std::chrono::milliseconds(50);  // how long to sleep while the window is hidden
constexpr float kLongestFrame = 0.25f;                       // s; after a stall the fish must not leap ahead
constexpr float kLongestStep = 1 / 30.0f;  // s; in a longer step shots would fly through fish

constexpr int kNotSavedText = 3034;

constexpr const char* kResourceFolders[] = {"lumaroke",
                                            "lumaroke/fish_frame",
                                            "lumaroke/TrackEdit",
                                            "lumaroke/conf",
                                            "lumaroke/number",
                                            "lumaroke/task_plist",
                                            "lumaroke/string",
                                            "lumaroke/GameView",
                                            "lumaroke/StudioUI",
                                            "lumaroke/toll",
                                            "lumaroke/GameMusic",
                                            "lumaroke/ogg",
                                            "lumaroke/ExportJson",
                                            "lumaroke/Match",
                                            "lumaroke/GuiJi",
                                            "lumaroke/DrillLayer",
                                            "lumaroke/BossGame",
                                            "lumaroke/bossgame_plist",
                                            "lumaroke/Yacht"};

// Plays the time since the last frame, in several steps when it was long. Only the last step is drawn.
void playFrame(float seconds) {
  int steps = std::max(static_cast<int>(std::ceil(seconds / kLongestStep)), 1);
  for (int left = steps; left > 0; --left) Director::step(seconds / static_cast<float>(steps), left == 1);
}

// Tells the player, once, when his game can't be saved.
void watchSaving() {
  static bool told = false;
  if (told || Files::unsaved().empty()) return;
  told = PopDialog::createOk(FileString::getStringByID(kNotSavedText, {Files::unsaved().front()}));
}

}  // namespace

void App::findResources() {
  // A downloaded file is used instead of the resource of the same name.
  std::vector<std::string> folders = {Files::writablePath() + "FishDownload/"};
  folders.insert(folders.end(), std::begin(kResourceFolders), std::end(kResourceFolders));
  Files::setSearchPaths(folders);
  engine::NumberedTexts::setSource([](int number) { return FileString::getStringByID(number); });
}

void App::openWays() {
  Ways::open({.login = GameScene::with<LoginBaseLayer>,
              .lobby = GameScene::with<PlazaLayer>,
              .matches = PlazaLayer::toMatches,
              .room = PlazaLayer::switchToll});
}

void App::start() {
  findResources();
  openWays();
  PlayerFeatures::start();
  JniSink::share();  // before the shell can answer from its own thread
  Director::replaceScene(GameScene::with<GameLogoLayer>()->scene());
  toForeground();
  IDFAHelper::share();  // its ledger hears what the phone's shop has to say about earlier orders
  // Made after the first "BackGame", since orders are repaired when the player comes back, not at the start.
  ReissueOrderHelper::share();
  HolidayActiveHelper::share();
}

void App::play() {
  auto last = Time::now();
  while (engine::Input::deliver() && !Director::isEnding()) {
    bool hidden = engine::Window::isHidden();
    if (hidden != Director::isPaused()) hidden ? toBackground() : toForeground();
    if (hidden) {
      std::this_thread::sleep_for(kHiddenRest);
      last = Time::now();
      continue;
    }
    std::this_thread::sleep_until(last + kFrame);
    auto now = Time::now();
    playFrame(std::min(std::chrono::duration<float>(now - last).count(), kLongestFrame));
    watchSaving();
    last = now;
  }
}

bool App::end() {
  Director::close();
  return Files::flush();  // also what the last screen saved as it closed
}

void App::toBackground() {
  EveryTaskHelper::share()->setBackground(true);
  engine::Touches::cancelAll();  // nobody reports a finger that is lifted in the background
  Director::pause();
  Sound::pauseMusic();
  Sound::pauseAllEffects();
  Files::flush();
}

void App::toForeground() {
  DateHelper::share()->onForeground();
  EveryTaskHelper::share()->setBackground(false);
  Director::resume();
  if (SoundHelper::bOpenMusic()) Sound::resumeMusic();
  if (SoundHelper::bOpenEffect()) Sound::resumeAllEffects();
  notice::BackGame.post();
}
