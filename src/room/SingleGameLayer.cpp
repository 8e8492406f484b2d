#include "room/SingleGameLayer.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "rewards/RoomGifts.h"
#include "room/Notices.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/sea/BGLayer.h"
#include "room/sea/RippleLayer.h"
#include "room/sea/TideLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "room/skills/CannonBans.h"
#include "room/skills/NewSkillLayer.h"
#include "room/skills/SubmarineLayer.h"
#include "room/wishdragon/WishDragonBar.h"
#include "server/DropPrize.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/payout/CardHand.h"
#include "server/player/UserClassHelper.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/ReadConfigThread.h"
#include "ui/GameScene.h"
#include "ui/Ways.h"

using namespace engine;
using FishSpace::FishesManageServer;

namespace {

constexpr double kStepMs = FishesManageServer::kStepMs;
constexpr double kMostOwedSteps = 1000;
constexpr uint8_t kRoomMode = 0;
constexpr int kRoomUsage = 100;  // + the room
constexpr int kRoomMusic = 0;
constexpr int kSeaSound = 850;
constexpr int kLockSkill = 1;
constexpr float kLockCheck = 0.8f;   // s
constexpr int kFirstStageRoom = 11;  // each has a fish to catch

// Where the layers lie in the scene.
enum Floor {
  kSea,
  kWishBar,
  kFish = 2,
  kNets,
  kNewSkill,
  kSubmarine,
  kBullets,
  kRipples,
  kDisplay,
  kGuns,
  kCoins,
  kBans = 30
};

}  // namespace

SingleGameLayer* SingleGameLayer::open(int room) {
  // The server has one sea.
  if (auto* old = dynamic_cast<SingleGameLayer*>(g_pSocketSink)) old->closeRoom();
  g_GlobalUnits.room = static_cast<uint8_t>(room);
  FishSpace::FishConfInfo::InitConfInfo(room);
  FishSpace::FishTask::share()->readConfig(room);
  ReadConfigThread::share()->wait();
  ServerConfig::share()->loadcfg(true);
  FishesManageServer* server = FishesManageServer::share(true);
  server->Init(nullptr, nullptr);
  server->loadCfg();
  server->getTollGate()->RandBGID(room);
  return GameScene::with<SingleGameLayer>();
}

SingleGameLayer* SingleGameLayer::create(GameScene* scene) {
  return new SingleGameLayer(scene);
}

SingleGameLayer::SingleGameLayer(GameScene* scene) : BaseViewLayer(scene) {
  g_pSocketSink = this;
  notice::dropprize.listen({this, &SingleGameLayer::dropPrize});
  notice::SIGNERROR.listen({this, &SingleGameLayer::showSignatureError});
  notice::ClickSkillStop.listen({this, &SingleGameLayer::showTargetRings});
  notice::huojianFinish.listen({this, &SingleGameLayer::boxBombExploded});
  notice::readyUseSkill.listen({this, &SingleGameLayer::newSkillReady});
}

SingleGameLayer::~SingleGameLayer() {
  resetStatus();
}

FishLayer* SingleGameLayer::createFishLayer() {
  return FishLayer::create(scene(), this);
}

UIGameLayer* SingleGameLayer::createUILayer() {
  return UIGameLayer::create(scene());
}

void SingleGameLayer::enter() {
  if (isRunning()) return;
  BaseViewLayer::enter();
  server_ = FishesManageServer::share(true);
  server_->setMode(kRoomMode);
  server_->Init(this, this);
  server_->ShowStartNextTollGateID(g_GlobalUnits.room, 0, 0, 0, 1, true);
  // The player sits below, on the left or on the right.
  g_GlobalUnits.chair = static_cast<uint16_t>(Random::below(2));
  PanStatisticsHelper::share()->comeRoom(kRoomUsage + g_GlobalUnits.room);
  addLayers();
  SoundHelper::sharedEngine()->playBackMusic(kRoomMusic, true);
  SoundHelper::sharedEngine()->playEffect(kSeaSound);
  Scheduler::once({this, &SingleGameLayer::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
  Scheduler::every({this, &SingleGameLayer::updateCheckLock}, kLockCheck);
  setKeysEnabled(true);
  if (g_GlobalUnits.room >= kFirstStageRoom) sendLobbyData(LobbyRequest::RestartDailyTasks);
  gifts_ = RoomGifts::create();
  add(gifts_.get());
}

void SingleGameLayer::addLayers() {
  auto put = [this](auto* layer, int floor) {
    scene()->add(layer, floor);
    return layer;
  };
  sea_ = put(BGLayer::create(scene()), kSea);
  sea_->setNowBG(server_->getTollGate()->GetNowTollGateBackID());
  put(WishDragonBar::create(scene()), kWishBar);
  fish_ = put(createFishLayer(), kFish);
  nets_ = put(NetLayer::create(scene()), kNets);
  newSkill_ = put(NewSkillLayer::create(this), kNewSkill);
  submarine_ = put(SubmarineLayer::create(), kSubmarine);
  bullets_ = put(BulletLayer::create(scene()), kBullets);
  put(RippleLayer::create(scene()), kRipples);
  guns_ = put(GunLayer::create(scene(), this), kGuns);
  newSkill_->setBasePoint(guns_->GetSelfBasePoint());
  bans_ = put(CannonBans::create(scene(), guns_), kBans);
  server_->UserSitdown(g_GlobalUnits.chair);
  display_ = createUILayer();
  display_->initInterface(this, this, guns_, fish_, submarine_);
  bans_->setDisplay(display_);
  scene()->add(display_, kDisplay);
  coins_ = put(GoldIconLayer::create(scene(), this), kCoins);
}

void SingleGameLayer::entered() {
  BaseViewLayer::entered();
  active_ = true;
  offerCannons();
  UserClassHelper::share()->startGame();
  Scheduler::every({this, &SingleGameLayer::step});
}

void SingleGameLayer::step(float dt) {
  if (!active_) return;
  owedMs_ += dt * 1000.0;
  if (owedMs_ / kStepMs > kMostOwedSteps) fish_->freeAllFish();
  bool stepped = owedMs_ >= kStepMs;
  while (owedMs_ >= kStepMs) {
    owedMs_ -= kStepMs;
    // Fish made while it catches up stand where they would have been by now.
    if (!m_bMary) server_->Update(static_cast<int>(owedMs_ / kStepMs));
    freeObject();
  }
  if (stepped && !m_bMary) collision(dt);
  showScores();
}

void SingleGameLayer::freeObject() {
  nets_->freeNet();
  fish_->freeFish();
  if (tideRuns_ && tide_) fish_->tideFreeFish(tide_->getTidePosition());
}

// Each number rolls to what the seat owns, less what still flies there.
void SingleGameLayer::showScores() {
  for (uint16_t chair = 0; chair < kSeats; ++chair) {
    display_->showScore(chair, getScore(chair) - coins_->getTotalScore(chair));
  }
}

void SingleGameLayer::playWaveEffect(float) {
  SoundHelper::sharedEngine()->playWave();
  Scheduler::once({this, &SingleGameLayer::playWaveEffect}, static_cast<float>(5 + Random::below(30)));
}

void SingleGameLayer::updateCheckLock(float) {
  if (getSkillStatus(kLockSkill) && !display_->getLockFishSprite()) display_->restoreLockFish();
}

// --- Leaving ---

void SingleGameLayer::keyPressed(Key key) {
  if (key != Key::Back) return;
  SendMaryEnd();
  ExitToll();
}

// Nothing of the room acts any more; what the server still says goes unheard.
void SingleGameLayer::closeRoom() {
  if (left_ || !isRunning()) return;
  left_ = true;
  active_ = false;
  RemovePopDialog(false);
  guns_->stopauto();
  guns_->pausePlayer();
  server_->UserLeavel(0);
}

void SingleGameLayer::ExitToll() {
  if (left_) return;
  closeRoom();
  Ways::toLobby();
}

void SingleGameLayer::DialogConfirm(Node*) {
  if (left_) return;
  int next = g_GlobalUnits.room + 1;
  closeRoom();
  Ways::straightToRoom(next);
}

void SingleGameLayer::leave() {
  if (!isRunning()) return;
  closeRoom();
  UserClassHelper::share()->stopGame();
  server_->forget(static_cast<FishCallback*>(this));
  server_->forget(static_cast<DataSink*>(this));
  SoundHelper::sharedEngine()->stopBackMusic();
  SoundHelper::sharedEngine()->stopAllEffects();
  Touches::removeAll();
  SetSmallGame(false);
  resetStatus();
  CardHand::breakOff();
  if (getCannon() > FishesManageServer::kMaxFreeCannon) setCannon(FishesManageServer::kMaxFreeCannon);
  BaseViewLayer::leave();
}
