#include "room/SingleGameLayer.h"

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/RoomGifts.h"
#include "room/Notices.h"
#include "room/cannon/GunLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/sea/TideLayer.h"
#include "room/skills/CannonBans.h"
#include "room/skills/NewSkillLayer.h"
#include "room/skills/SubmarineLayer.h"
#include "room/tablemates/Player.h"
#include "room/wishdragon/WishDragonBar.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "server/payout/CardHand.h"
#include "server/payout/DropPrize.h"
#include "server/player/UserClassHelper.h"
#include "server/sea/FishTask.h"
#include "sidegames/dice/GoldenFisheryDialog.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kRoomStatistics = 2;
constexpr float kLockCheck = 0.8f;  // s

constexpr int kBansZ = 30;

}  // namespace

SingleGameLayer* SingleGameLayer::open(int room) {
  prepare(room);
  return GameScene::with<SingleGameLayer>();
}

SingleGameLayer* SingleGameLayer::create(GameScene* scene) {
  return new SingleGameLayer(scene);
}

SingleGameLayer::SingleGameLayer(GameScene* scene) : SeaRoom(scene) {
  notice::dropprize.listen({this, &SingleGameLayer::dropPrize});
  notice::ClickSkillStop.listen({this, &SingleGameLayer::showTargetRings});
  notice::huojianFinish.listen({this, &SingleGameLayer::boxBombExploded});
  notice::readyUseSkill.listen({this, &SingleGameLayer::newSkillReady});
  hear(&SingleGameLayer::onTaskGroup);
  hear(&SingleGameLayer::onRelief);
  overhear(&SingleGameLayer::onVipReward);
}

SingleGameLayer::~SingleGameLayer() = default;

void SingleGameLayer::enter() {
  if (isRunning()) return;
  PanStatisticsHelper::share()->setMainID(kRoomStatistics);
  SeaRoom::enter();
  SoundHelper::sharedEngine()->changeBackMusic(0);
  Scheduler::every({this, &SingleGameLayer::updateCheckLock}, kLockCheck);
  isStage_ = g_GlobalUnits.room >= ThroughTaskHelper::kFirstOfMap;
  if (isStage_) ask(RestartDailyTasks{});  // each stage has a fish to catch
  gifts_ = RoomGifts::create();
  add(gifts_.get());
}

void SingleGameLayer::addOwnLayers() {
  put(WishDragonBar::create(scene()), kBelowDisplay);
  newSkill_ = put(NewSkillLayer::create(this), kAboveNets);
  newSkill_->setBasePoint(guns_->GetSelfBasePoint());
  submarine_ = put(SubmarineLayer::create(), kBelowBullets);
  bans_ = put(CannonBans::create(scene(), guns_), kBansZ);
}

RoomDisplay* SingleGameLayer::createDisplay() {
  display_ = UIGameLayer::create(scene(), submarine_);
  bans_->setDisplay(display_);
  return display_;
}

Node* SingleGameLayer::tableMate(uint16_t chair) {
  return Player::create(chair);
}

void SingleGameLayer::entered() {
  SeaRoom::entered();
  offerCannons();
  UserClassHelper::share()->startGame();
}

void SingleGameLayer::freeObject() {
  SeaRoom::freeObject();
  if (tideRuns_ && tide_) fish_->tideFreeFish(tide_->getTidePosition());
}

void SingleGameLayer::updateCheckLock(float) {
  if (getSkillStatus(SkillKind::kLock) && !display_->getLockFishSprite()) display_->restoreLockFish();
}

// --- Leaving ---

void SingleGameLayer::ExitToll() {
  if (!mayLeave()) return;
  SendMaryEnd();
  SeaRoom::ExitToll();
}

bool SingleGameLayer::mayLeave() {
  if (!submarine_->isSweeping()) return true;
  PopDialog::say(text::kNotOver);
  return false;
}

void SingleGameLayer::DialogConfirm(Node*) {
  if (isLeft() || !mayLeave()) return;
  int next = g_GlobalUnits.room + 1;
  closeRoom();
  Ways::straightToRoom(next);
}

void SingleGameLayer::wayOut() {
  isStage_ ? GoldenFisheryDialog::open() : SeaRoom::wayOut();
}

void SingleGameLayer::leave() {
  if (!isRunning()) return;
  closeRoom();
  UserClassHelper::share()->stopGame();
  WishDragonHelper::share()->InitShotCount();  // the shots for a wish have to be fired in one visit
  SeaRoom::leave();
  CardHand::breakOff();
}
