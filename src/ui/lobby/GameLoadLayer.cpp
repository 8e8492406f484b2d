#include "ui/lobby/GameLoadLayer.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/config/Settings.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Leftovers.h"
#include "engine/scene/Label.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/LoadingBar.h"
#include "net/web/QXHttpClient.h"
#include "room/Rooms.h"
#include "room/SeaRoom.h"
#include "room/sea/BGLayer.h"
#include "server/ServerConfig.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/books/ReadConfigThread.h"
#include "ui/GameTools.h"
#include "ui/Ways.h"
#include "ui/lobby/NoticeTicker.h"
#include "ui/login/GameTitle.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr const char* kLayout = "GameLoadLayer.json";
constexpr const char* kTimeline = "Animation0";

constexpr float kTick = 1.0f / 33;  // s
constexpr int kAtATime = 2;         // sheets: one is decoded while the other goes to the graphics card
constexpr float kTipTime = 2;       // s
constexpr int kProbeRequest = 10;
constexpr int kFirstRoom = 1;

// The sheets that every room needs. They stay loaded, since the player goes in and out of rooms all evening.
constexpr const char* kRoomSheets[] = {"batch_frame_bullet.plist",
                                       "GoldIcon.plist",
                                       "Net.plist",
                                       "GunFrame.plist",
                                       "shuibowen.plist",
                                       "GameViewUI.plist",
                                       "Public.plist",
                                       "GameEffect.plist",
                                       "Effects.plist",
                                       "Praise.plist",
                                       "Kit.plist"};

}  // namespace

GameLoadLayer* GameLoadLayer::create(GameScene* scene) {
  return new GameLoadLayer(scene);
}

void GameLoadLayer::enter() {
  BaseViewLayer::enter();
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->stopBackMusic();
  layout_ = LayoutGroup::create();
  layout_->show(kLayout);
  layout_->root()->get("Btn_Close")->setVisible(false);
  add(layout_);
  Timelines::play(kLayout, kTimeline);
  showTitle();

  g_GlobalUnits.room = room_;
  if (room_ != kFirstRoom) LocalDataHelper::SaveGuide();
  tips_ = readTips();
  listSheets();
  ServerConfig::sharedCfg().NeedNet ? sendCheckNetRequest() : startLoad();
  if (ServerConfig::share()->GetChannelCfg().bShowTips) randTip();
}

void GameLoadLayer::leave() {
  Timelines::stop(kLayout, kTimeline);
  QXHttpClient::share()->AsyncGCGameLayerDestory(this);
  BaseViewLayer::leave();
}

void GameLoadLayer::showTitle() {
  layout_->root()->get<ImageView>("Image_1")->setPicture(GameTitle::ofThisEdition().picture);
}

void GameLoadLayer::listSheets() {
  using FishSpace::FishConfInfo;
  using FishSpace::FishTask;
  FishConfInfo::InitConfInfo(room_);
  FishTask::share()->readConfig(room_);
  const RoomKind& kind = RoomKind::meant();
  if (kind.hasFish) {
    for (const auto& fish : FishConfInfo::m_vcOneBigFishInfo) listSheet(fish.plistName);
    for (const auto& fish : FishConfInfo::m_vcOneSmallFishInfo) listSheet(fish.plistName);
    for (const auto& fish : FishTask::share()->getFishInfos()) listSheet(fish.plistName);
  }
  for (const char* sheet : kRoomSheets) {
    Leftovers::keep(sheet);
    listSheet(sheet);
  }
  for (const char* sheet : kind.sheets) listSheet(sheet);
}

// Lists each sheet once, since many fish share one.
void GameLoadLayer::listSheet(const std::string& sheet) {
  if (std::find(sheets_.begin(), sheets_.end(), sheet) == sheets_.end()) sheets_.push_back(sheet);
}

// Rooms can require the network. Any public page will do to see whether it is there.
void GameLoadLayer::sendCheckNetRequest() {
  std::string page = Settings::text("web.probe");
  if (page.empty()) return startLoad();
  QXHttpClient::share()->AsyncGetWebsiteContent(page, this, kProbeRequest);
}

void GameLoadLayer::CallBackAsyncHttpRes(const std::string&, const std::string&, int requestId, int code) {
  if (answered_) return;
  answered_ = true;
  if (code != 0) return Ways::toLobby();
  if (requestId == kProbeRequest) startLoad();
}

void GameLoadLayer::startLoad() {
  ReadConfigThread::share();
  Scheduler::every({this, &GameLoadLayer::UpdateTip}, kTipTime);
  for (int i = 0; i < kAtATime; ++i) UpdataLoadTextsure();
}

// The pictures are read in the background, so that the bar and the tips keep moving.
void GameLoadLayer::UpdataLoadTextsure() {
  if (nextSheet_ < sheets_.size())
    Pictures::loadSheet(sheets_[nextSheet_++], {this, &GameLoadLayer::sheetLoaded});
}

void GameLoadLayer::sheetLoaded(bool) {
  ++loaded_;
  layout_->root()
      ->get<LoadingBar>("ProgressBar")
      ->setPercent(static_cast<int>(loaded_ * 100 / sheets_.size()));
  loaded_ < sheets_.size() ? UpdataLoadTextsure() : awaitTables(0);
}

void GameLoadLayer::awaitTables(float) {
  if (ReadConfigThread::share()->isLoaded()) return prepareServer();
  Scheduler::once({this, &GameLoadLayer::awaitTables}, kTick);
}

void GameLoadLayer::prepareServer() {
  SoundHelper::sharedEngine()->preloadEffect({17, 28, 13, 20});
  int sea = SeaRoom::prepareServer(room_);
  Textures::load(BGLayer::pictureOf(sea), {this, &GameLoadLayer::openRoom});
}

void GameLoadLayer::openRoom(Texture*) {
  ReplaceMainGameLayer(RoomKind::meant().open());
}

void GameLoadLayer::randTip() {
  constexpr int kTag = 0;
  if (tips_.empty()) return;
  auto tip = tips_.begin() + Random::below(tips_.size());
  removeByTag(kTag);
  Label* label = GameTools::createLabel(*tip, 22, {255, 255, 255}, true);
  label->setPosition({kDesignWidth / 2, 200});
  add(label, 0, kTag);
  tips_.erase(tip);
}
