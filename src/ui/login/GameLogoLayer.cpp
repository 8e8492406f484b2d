#include "ui/login/GameLogoLayer.h"

#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/Editions.h"
#include "core/SoundHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/scene/Sprite.h"
#include "net/download/AsynDownloadHelper.h"
#include "net/download/UpdateVersionHelper.h"
#include "net/usage/StatisticsHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/tasks/EveryTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "server/sea/books/StageFiles.h"
#include "store/IDFAHelper.h"
#include "ui/GameTools.h"
#include "ui/login/GameTitle.h"
#include "ui/login/LoginBaseLayer.h"
#include "ui/scene/GameScene.h"
#include "ui/scene/NoTouchLayer.h"

using FishSpace::FishesManageServer;

namespace {

constexpr float kTick = 1.0f / 33;  // s

// How long the logo can still be seen over the login screen, before it fades.
constexpr float kLogoStays = 0.6f;  // s
constexpr float kLogoFades = 0.5f;
constexpr int kLogoZ = 1000;

constexpr const char* kSheets[] = {"Public.plist", "UserInfoLayer.plist", "GameLoadLayer.plist",
                                   "YachtMain.plist", "SelectRoomLayer.plist"};

// The lobby's room cards, buttons and hints.
constexpr const char* kArmatures[] = {
    "xinshoufang.ExportJson", "gaobeifang.ExportJson",    "guibinfang.ExportJson",   "zhizunfang.ExportJson",
    "yuwangfang.ExportJson",  "rwkssb.ExportJson",        "jingdianbuyu.ExportJson", "xdttb.ExportJson",
    "xindatingmk.ExportJson", "buyuxinjiemian.ExportJson"};

// Usage reports that go out once a day, or once ever.
enum Report { kGameStarted = 0, kLoginShown = 1, kNewPlayer = 99 };

// A new player has neither won, lost nor earned anything yet.
bool isNewPlayer() {
  return ownGold() == ServerConfig::sharedCfg().InitUserScore &&
         MedalLevelHelper::share()->getMedalScore(CGlobalUnits::kNoChair) == 0;
}

}  // namespace

GameLogoLayer* GameLogoLayer::create(GameScene* scene) {
  return new GameLogoLayer(scene);
}

void GameLogoLayer::enter() {
  reportDayStart();
  NewPlayerActiveHelper::share();
  UpdateVersionHelper::share()->OnEnter();
  BaseViewLayer::enter();
  for (const char* sheet : kSheets) GameTools::addSpriteFrame(sheet);
  showLogo();
  engine::Scheduler::every({this, &GameLogoLayer::updataDisplay}, kTick);
  createDownloadedDir();
  AsynDownloadHelper::share()->downloadCfg(StageFiles::missing);
  StatisticsHelper::share();
  LocalDataHelper::setInstallTime();
  setTouchEnabled(true);
}

void GameLogoLayer::reportDayStart() {
  IDFAHelper::share()->reportTruePlay(kGameStarted);
  if (UserInfoHelper::share()->GetUserSign() != 1) UserInfoHelper::share()->SetUserSign(1);
  if (isNewPlayer()) IDFAHelper::share()->reportTruePlay(kNewPlayer);
  if (IDFAHelper::share()->CheckSendUserInfoTime() && VipLevelHelper::share()->getPayMoney() != 0) {
    IDFAHelper::share()->statisticUserInfo();
  }
}

void GameLogoLayer::showLogo() {
  auto show = [this](const std::string& picture, float x, float y, float scale) {
    engine::Sprite* sprite = engine::Sprite::create(picture);
    sprite->setPosition(offCenter(x, y));
    sprite->setScale(scale);
    logo_->add(sprite);
  };
  logo_ = engine::Layer::create();
  add(logo_.get());
  if (engine::Files::exists("LOGO.png")) return show("LOGO.png", 0, 0, 1);
  if (FileString::getChannelByFile() == edition::kOnePicture)
    return show("Img_GameLoadLayer_LOGO.jpg", 0, 0, 1);
  show("Img_GameLoadLayer_Bg.jpg", 0, 0, 1);
  GameTitle title = GameTitle::ofThisEdition();
  if (title.standsAlone) return show(title.picture, 0, 20, title.scale);
  show("Img_GameLoadLayer_LOGO1.png", -150, 0, 0.95f);
  show(title.picture, 195, 20, title.scale);
}

bool GameLogoLayer::createDownloadedDir() {
  return engine::Files::makeFolder(engine::Files::writablePath() + "FishDownload/");
}

void GameLogoLayer::updataDisplay(float) {
  if (tick_++ == 0) return startServer();
  engine::Scheduler::stop({this, &GameLogoLayer::updataDisplay});
  for (const char* file : kArmatures) engine::Armature::addFile(file);
  startLoginView();
}

// Starts the server without a room or a screen: it only needs its configuration and its timers.
void GameLogoLayer::startServer() {
  FishesManageServer* server = FishesManageServer::share(true);
  server->setMode(3);
  server->Init(nullptr, nullptr);
  server->loadCfg();
  DateHelper::share()->setCallback(EveryTaskHelper::share());
  EveryTaskHelper::share()->initCfg();
  LocalDataHelper::getSetUp(SoundHelper::setUp);
}

void GameLogoLayer::startLoginView() {
  IDFAHelper::share()->reportTruePlay(kLoginShown);
  GameScene* scene = GameScene::with<LoginBaseLayer>()->scene();
  handOverLogo(scene);
  engine::Director::replaceScene(scene);
}

// Leaves the logo over the login screen for a moment: on a fast device nobody would see it otherwise.
void GameLogoLayer::handOverLogo(GameScene* scene) {
  logo_->removeFromParent();
  scene->add(logo_.get(), kLogoZ);
  for (const auto& picture : logo_->children()) {
    picture->run(engine::sequence({engine::delay(kLogoStays), engine::fadeOut(kLogoFades)}));
  }
  // Blocks touches on buttons that the player can't see yet.
  NoTouchLayer* cover = NoTouchLayer::create();
  cover->run(engine::sequence({engine::delay(kLogoStays), engine::removeSelf()}));
  logo_->add(cover);
  logo_->run(engine::sequence({engine::delay(kLogoStays + kLogoFades), engine::removeSelf()}));
}
