#include "room/SeaRoom.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishLayer.h"
#include "room/sea/BGLayer.h"
#include "room/sea/RippleLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/ReadConfigThread.h"
#include "ui/LayoutLayer.h"
#include "ui/Ways.h"

using namespace engine;
using FishSpace::FishesManageServer;

namespace {

constexpr double kStepMs = FishesManageServer::kStepMs;
constexpr double kMostOwedSteps = 1000;
constexpr uint8_t kRoomMode = 0;
constexpr int kRoomUsage = 100;  // usage counter, + the room
constexpr int kSeaSound = 850;
constexpr uint16_t kLastShotId = 60001;
constexpr int kStepsPerSecond = 1000 / FishesManageServer::kStepMs;
constexpr int kCrossing = 15;  // s; most fish that came earlier have crossed the sea by now
constexpr float kIntervals[] = {0.2f, 0.125f, 0.1f, 1.0f / 12, 1.0f / 15};  // s, by fire speed

}  // namespace

// --- Opening ---

void SeaRoom::prepare(int room) {
  // The server has only one sea: the old room closes first.
  if (auto* old = dynamic_cast<SeaRoom*>(g_pSocketSink)) old->closeRoom();
  g_GlobalUnits.room = static_cast<uint8_t>(room);
  FishSpace::FishConfInfo::InitConfInfo(room);
  FishSpace::FishTask::share()->readConfig(room);
  ReadConfigThread::share()->wait();
  prepareServer(room);
}

int SeaRoom::prepareServer(int room) {
  ServerConfig::share()->loadcfg(true);
  FishesManageServer* server = FishesManageServer::share(true);
  server->Init(nullptr, nullptr);
  server->loadCfg();
  return server->getTollGate()->RandBGID(room);
}

SeaRoom::SeaRoom(GameScene* scene) : BaseViewLayer(scene) {
  g_pSocketSink = this;
}

SeaRoom::~SeaRoom() {
  resetStatus();
}

void SeaRoom::enter() {
  if (isRunning()) return;
  BaseViewLayer::enter();
  server_ = FishesManageServer::share(true);
  server_->setMode(kRoomMode);
  server_->Init(this, this);
  int unseen = std::max(seaAge() - kCrossing, 0);
  server_->ShowStartNextTollGateID(g_GlobalUnits.room, 0, 0, unseen * kStepsPerSecond, 1, true);
  // The player sits below, on the left or on the right.
  g_GlobalUnits.chair = static_cast<uint16_t>(Random::below(2));
  PanStatisticsHelper::share()->comeRoom(usageNumber());
  addLayers();
  SoundHelper::sharedEngine()->playEffect(kSeaSound);
  Scheduler::once({this, &SeaRoom::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
  setKeysEnabled(true);
}

void SeaRoom::addLayers() {
  sea_ = put(BGLayer::create(scene()), kSea);
  sea_->setNowBG(server_->getTollGate()->GetNowTollGateBackID());
  fish_ = put(FishLayer::create(scene(), this), kFish);
  nets_ = put(NetLayer::create(scene()), kNets);
  bullets_ = put(BulletLayer::create(scene()), kBullets);
  put(RippleLayer::create(scene()), kRipples);
  guns_ = put(GunLayer::create(scene(), this), kGuns);
  addOwnLayers();
  server_->UserSitdown(g_GlobalUnits.chair);
  roomDisplay_ = createDisplay();
  roomDisplay_->initInterface(this, this, guns_, fish_);
  put(roomDisplay_, kDisplay);
  coins_ = put(GoldIconLayer::create(scene(), this), kCoins);
}

RoomDisplay* SeaRoom::createDisplay() {
  return RoomDisplay::create(scene());
}

int SeaRoom::usageNumber() const {
  return kRoomUsage + g_GlobalUnits.room;
}

void SeaRoom::entered() {
  BaseViewLayer::entered();
  active_ = true;
  fillSea();
  Scheduler::every({this, &SeaRoom::step});
}

// Moves the fish on as if the player had been watching for a while.
void SeaRoom::fillSea() {
  for (int steps = std::min(seaAge(), kCrossing) * kStepsPerSecond; steps > 0;) server_->UpdateSea(--steps);
}

std::vector<GunRoom::Seat> SeaRoom::seats() const {
  constexpr float kFromSide = 340;
  constexpr float kFromEdge = 20;
  return {{{offLeft(kFromSide), offBottom(kFromEdge)}},
          {{offRight(-kFromSide), offBottom(kFromEdge)}},
          {{offRight(-kFromSide), offTop(-kFromEdge)}, true},
          {{offLeft(kFromSide), offTop(-kFromEdge)}, true}};
}

float SeaRoom::fireInterval() const {
  return kIntervals[std::min(g_GlobalUnits.fireSpeed, CGlobalUnits::kFastestFire)];
}

Vec2 SeaRoom::GetSelfBasePoint() {
  return guns_->GetSelfBasePoint();
}

// --- The step ---

void SeaRoom::step(float dt) {
  if (!active_) return;
  owedMs_ += dt * 1000.0;
  if (owedMs_ / kStepMs > kMostOwedSteps) fish_->freeAllFish();
  bool stepped = owedMs_ >= kStepMs;
  while (owedMs_ >= kStepMs) {
    owedMs_ -= kStepMs;
    // Fish created while the server catches up start where they would be by now.
    if (!m_bMary && isSeaMoving()) server_->Update(static_cast<int>(owedMs_ / kStepMs));
    freeObject();
  }
  if (stepped && !m_bMary) collision(dt);
  showScores();
}

void SeaRoom::freeObject() {
  nets_->freeNet();
  fish_->freeFish();
}

// Rolls each seat's number to its gold, less the coins that still fly there. While a window is open, the
// player's own number stands still: a wheel pays when it starts to turn, but shows the prize when it stops.
void SeaRoom::showScores() {
  for (uint16_t chair = 0; chair < kSeats; ++chair) {
    if (chair == g_GlobalUnits.chair && LayoutLayer::isAnyInTheWay()) continue;
    roomDisplay_->showScore(chair, getScore(chair) - coins_->getTotalScore(chair));
  }
}

void SeaRoom::playWaveEffect(float) {
  SoundHelper::sharedEngine()->playWave();
  Scheduler::once({this, &SeaRoom::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
}

// --- Fish and shots ---

void SeaRoom::createFish(FishSpace::FishBase* fish, bool) {
  if (fish_) fish_->createFish(*fish);
}

void SeaRoom::freeFish(FishSpace::FishBase* fish) {
  if (roomDisplay_ && roomDisplay_->checkLightFish(*fish)) return;
  if (fish_) fish_->freeFish(*fish);
}

void SeaRoom::freeFishCallback(FishSpace::FishBase* fish) {
  if (roomDisplay_) roomDisplay_->freeFishCallback(static_cast<const FishSprite*>(fish));
}

bool SeaRoom::fire(uint16_t chair, Vec2 from, float angle) {
  if (!mayShoot(chair)) return false;
  m_wMaxShotID = m_wMaxShotID >= kLastShotId ? 1 : m_wMaxShotID + 1;
  ShotRecord shot;
  shot.chair = chair;
  shot.shotId = m_wMaxShotID;
  shot.cannon = getCannon(chair);
  shot.angle = angle;
  shot.x = from.x;
  shot.y = from.y;
  sendData(GameRequest::Shot, &shot, sizeof shot);
  return true;
}

void SeaRoom::changeCannon(uint16_t chair, uint16_t cannon) {
  CannonChange change{chair, cannon, 0};
  sendData(GameRequest::ChangeCannon, &change, sizeof change);
}

// Limits the sound of landing coins: after a bomb, dozens of them arrive one after the other.
void SeaRoom::flyOver(uint16_t chair, int score) {
  constexpr float kPause = 0.2f;  // s
  if (chair != g_GlobalUnits.chair || score <= 0 || !coinsMaySound_) return;
  SoundHelper::sharedEngine()->playEffect(SoundHelper::kScore);
  coinsMaySound_ = false;
  Scheduler::once({this, &SeaRoom::allowCoinSound}, kPause);
}

// --- The server ---

void SeaRoom::sendData(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  if (!left_) server_->OnGameNetMessage(id, data, size, chair);
}

void SeaRoom::onDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (left_) return;
  ShotRecord shot;
  CannonChange change;
  SeatRecord seat;
  switch (id) {
    case GameAnswer::Catch:
      return onCatch(*static_cast<const CatchResult*>(data));
    case GameAnswer::ShotEcho:
      if (takeRecord(data, size, shot)) onShot(shot);
      return;
    case GameAnswer::CannonChanged:
      if (takeRecord(data, size, change)) onCannonChanged(change);
      return;
    case GameAnswer::Seat:
      if (takeRecord(data, size, seat)) onSeat(seat);
      return;
    case GameAnswer::SignatureBroken:
      return showSignatureError();
    default:
      return;
  }
}

void SeaRoom::onScoreEvent(ChangeScore* change) {
  UserGameInfo* info = seat(change->chair);
  if (info && !left_) info->take(*change);
}

void SeaRoom::onShot(const ShotRecord& shot) {
  bullets_->fire(shot.chair, {shot.x, shot.y}, shot.angle, shot.shotId, shot.cannon, shot.doubled != 0,
                 roomDisplay_->getLockFish());
}

void SeaRoom::onCannonChanged(const CannonChange& change) {
  guns_->changeCannon(change.chair, change.cannon);
  guns_->updateCannon();
}

void SeaRoom::onSeat(const SeatRecord& record) {
  UserGameInfo info;
  info.experience = record.experience;
  info.score = info.firstScore = record.score;
  info.pearls = record.pearls;
  info.cannon = record.cannon;
  info.payMoney = record.payMoney;
  info.cannonLimit = FishesManageServer::kMaxFreeCannon;
  // A table-mate's seat stays empty until he comes in.
  info.state = record.chair == g_GlobalUnits.chair ? kSeated : kEmptySeat;
  seatPlayer(record.chair, info);
  changeCannon(record.chair, record.cannon);
}

// --- Leaving ---

void SeaRoom::keyPressed(Key key) {
  if (key == Key::Back) ExitToll();
}

void SeaRoom::closeRoom() {
  if (left_ || !isRunning()) return;
  left_ = true;
  active_ = false;
  RemovePopDialog(false);
  guns_->stopauto();
  guns_->pausePlayer();
  server_->UserLeavel(0);
}

void SeaRoom::ExitToll() {
  if (left_) return;
  closeRoom();
  wayOut();
}

void SeaRoom::wayOut() {
  Ways::toLobby();
}

void SeaRoom::leave() {
  if (!isRunning()) return;
  closeRoom();
  server_->forget(static_cast<FishCallback*>(this));
  server_->forget(static_cast<DataSink*>(this));
  SoundHelper::sharedEngine()->stopBackMusic();
  SoundHelper::sharedEngine()->stopAllEffects();
  Touches::removeAll();
  resetStatus();
  if (getCannon() > FishesManageServer::kMaxFreeCannon) setCannon(FishesManageServer::kMaxFreeCannon);
  BaseViewLayer::leave();
}
