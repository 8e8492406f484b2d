#include "app/App.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "app/PlayerFeatures.h"
#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/NumberedTexts.h"
#include "engine/files/Files.h"
#include "engine/sound/Sound.h"
#include "progression/tasks/EveryTaskHelper.h"
#include "store/IDFAHelper.h"
#include "store/ReissueOrderHelper.h"
#include "ui/Ways.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/login/GameLogoLayer.h"
#include "ui/login/LoginBaseLayer.h"
#include "ui/scene/GameScene.h"

using engine::Director;
using engine::Files;
using engine::Sound;

namespace {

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

}  // namespace

void App::findResources() {
  // What was downloaded hides the resource of the same name.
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
  // After the first "BackGame": it repairs orders when the player comes back, not as the game starts.
  ReissueOrderHelper::share();
  HolidayActiveHelper::share();
}

void App::toBackground() {
  EveryTaskHelper::share()->setBackground(true);
  engine::Touches::cancelAll();  // a finger that lifts meanwhile isn't heard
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
