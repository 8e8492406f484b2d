#include "ui/lobby/PlazaLayer.h"

#include "app/bridge/JniSink.h"
#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/base/Scheduler.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "server/FishesManageServer.h"
#include "server/cannons/RoomPrices.h"
#include "server/player/UserScoreHelper.h"
#include "server/specialrooms/MatchHelper.h"
#include "store/IDFAHelper.h"
#include "store/PayHelper.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/lobby/DebtMessage.h"
#include "ui/lobby/GameLoadLayer.h"
#include "ui/lobby/SelectSceneLayer.h"
#include "ui/scene/GameScene.h"

using FishSpace::FishesManageServer;

namespace {

constexpr uint8_t kLobbyMode = 1;
constexpr int kContentTag = 1;

constexpr int kTooPoorText = 124;
constexpr int kTooRichText = 125;
constexpr int kNoSuchRoomText = 58;

constexpr int kRoomReport = 4;  // usage report: the player goes into a room
// The upper limit of gold doesn't count for this room.
constexpr int kRoomWithoutMaximum = 2;

// The request to open a locked room for pearls.
struct LockSceneRecord {
  uint8_t scene = 0;
  uint8_t unused[11] = {};
};
static_assert(sizeof(LockSceneRecord) == 12);

// If it returns false, it has told the player why.
bool mayEnter(int room) {
  const ThroughTaskInfo* limits = ThroughTaskHelper::share()->getThroughTaskInfo(room);
  if (!limits) return true;
  int64_t gold = ownGold();
  if (gold < limits->MinScore) {
    PopDialog::say(kTooPoorText, {limits->MinScore});
    return false;
  }
  if (limits->MaxScore == -1 || gold < limits->MaxScore || room == kRoomWithoutMaximum) return true;
  PopDialog::say(kTooRichText, {limits->MaxScore});
  return false;
}

}  // namespace

PlazaLayer::PlazaLayer(GameScene* scene) : BaseViewLayer(scene) {
  SocketSink::g_pSocketSink = this;
}

PlazaLayer* PlazaLayer::create(GameScene* scene) {
  return new PlazaLayer(scene);
}

void PlazaLayer::switchToll(bool direct, int room) {
  IDFAHelper::share()->reportTruePlay(kRoomReport);
  if (!direct && !mayEnter(room)) return;
  if (room == 2 || room == 3) JniSink::share()->SendFacebookRoomID(room);
  g_GlobalUnits.room = static_cast<uint8_t>(room);
  GameLoadLayer* loading = GameScene::with<GameLoadLayer>();
  loading->setToll(static_cast<uint8_t>(room));
  ReplaceMainGameLayer(loading);
}

void PlazaLayer::toMatches() {
  if (auto* open = dynamic_cast<PlazaLayer*>(g_pSocketSink)) return open->content_->toMatch();
  auto* lobby = GameScene::with<PlazaLayer>();
  lobby->opensMatches_ = true;
  Ways::show(lobby->scene());
}

void PlazaLayer::enter() {
  BaseViewLayer::enter();
  MatchHelper::share()->setRoom(0);  // nobody in the lobby is in a match
  FishesManageServer* server = FishesManageServer::share(true);
  server->setMode(kLobbyMode);
  server->Init(nullptr, this);
  server->UserSitdown(CGlobalUnits::kNoChair);
  engine::Scheduler::every({this, &PlazaLayer::stepServer}, 1);
  content_ = SelectSceneLayer::create(this);
  content_->setTag(kContentTag);
  SoundHelper::sharedEngine()->playBackMusic(SoundHelper::kLobbyMusic, true);
  add(new DebtMessage);
  if (opensMatches_) content_->toMatch();
}

// The server's timers run outside the rooms, too: tasks and gifts need them.
void PlazaLayer::stepServer(float seconds) {
  FishesManageServer::share(true)->UpdateTimer(seconds * 1000);
}

void PlazaLayer::onDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id == GameAnswer::SignatureBroken) return showSignatureError();
  SeatRecord record;
  if (id != GameAnswer::Seat || !takeRecord(data, size, record)) return;
  UserGameInfo info;
  info.experience = record.experience;
  info.cannon = record.cannon;
  info.score = record.score;
  info.pearls = record.pearls;
  info.payMoney = record.payMoney;
  info.cannonLimit = FishesManageServer::kMaxFreeCannon;
  m_pUserGameInfo = info;
}

void PlazaLayer::onScoreEvent(ChangeScore* change) {
  if (m_pUserGameInfo) m_pUserGameInfo->take(*change);
}

void PlazaLayer::sendData(uint16_t id, const void* data, uint16_t size) {
  FishesManageServer::share(true)->OnGameNetMessage(id, data, size, CGlobalUnits::kNoChair);
}

bool PlazaLayer::SendLockCannon(uint16_t cannon, int pearls, uint8_t level, int value) {
  if (getPearl() < pearls) PayHelper::share()->GetQuickIndex();
  if (getPearl() < pearls || getLevel() < level) return false;
  UnlockRecord record;
  record.cannon = cannon;
  record.pearls = pearls;
  record.gold = value;
  sendData(GameRequest::UnlockCannon, &record, sizeof record);
  return true;
}

void PlazaLayer::SendLockScene(uint16_t scene) {
  const LockScene* chest = RoomPrices::getTollChest(static_cast<uint8_t>(scene));
  if (!chest) return PopDialog::say(kNoSuchRoomText);
  if (getPearl() < chest->pearls) return;
  LockSceneRecord record;
  record.scene = static_cast<uint8_t>(scene);
  sendData(GameRequest::UnlockScene, &record, sizeof record);
}

void PlazaLayer::UpdateScore(uint16_t, bool rollScore, bool rollPearls, int, int) {
  content_->UpdateScore(rollScore, rollPearls);
}
