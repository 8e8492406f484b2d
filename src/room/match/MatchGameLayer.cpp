#include "room/match/MatchGameLayer.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "engine/base/Scheduler.h"
#include "room/cannon/GunLayer.h"
#include "room/match/MatchPlayer.h"
#include "room/match/MatchUIGameLayer.h"
#include "room/shots/BulletLayer.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/Talk.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kMatchUsage = 200;  // + the room
constexpr uint16_t kFirstCannon = 10;
constexpr int kCannon20Text = 557;
constexpr int kCannon30Text = 558;

MatchHelper* match() {
  return MatchHelper::share();
}

}  // namespace

MatchGameLayer::MatchGameLayer(GameScene* scene) : SeaRoom(scene) {
  notice::MatchBulletEmpty.listen({this, &MatchGameLayer::onMatchBulletEmpty});
}

void MatchGameLayer::enter() {
  if (isRunning()) return;
  SeaRoom::enter();
  // SeaRoom::enter() has drawn the chair; nobody is ready before the next frame.
  match()->setOwnSeat(g_GlobalUnits.chair);
}

Node* MatchGameLayer::tableMate(uint16_t chair) {
  return MatchPlayer::create(chair);
}

RoomDisplay* MatchGameLayer::createDisplay() {
  display_ = MatchUIGameLayer::create(scene());
  return display_;
}

int MatchGameLayer::usageNumber() const {
  return kMatchUsage + match()->getRoom();
}

bool MatchGameLayer::isSeaMoving() const {
  return match()->isStart();
}

// --- Money ---

void MatchGameLayer::SendMatchStart() {
  const MatchEnrollInfo* room = MatchHelper::getEnrollInfo(match()->getRoom());
  if (!room || isLeft()) return;
  MatchEntryRecord entry{match()->getRoom(), room->fee};
  ask(entry);
}

void MatchGameLayer::SendMatchEnd() {
  ask(MatchSettlement{});
}

// --- Shots ---

bool MatchGameLayer::mayShoot(uint16_t chair) {
  bool hasBegun = match()->isStart() && match()->isEnrolled();
  if (!hasBegun || pauses_[chair] > 0) return false;
  if (match()->getBulletCount(chair) > 0) return true;
  if (chair == g_GlobalUnits.chair) display_->showWaitOtherPlayer();
  return false;
}

void MatchGameLayer::onShot(const ShotRecord& shot) {
  constexpr float kGrowth = 0.25f;
  SeaRoom::onShot(shot);
  if (FishBulletSprite* bullet = bullets_->findBullet(shot.shotId))
    bullet->setScale(1 + kGrowth * static_cast<float>(shot.cannon / kFirstCannon - 1));
  display_->update();
}

void MatchGameLayer::onCatch(const CatchResult& result) {
  SeaRoom::onCatch(result);
  display_->update();
}

// Whatever anybody fires elsewhere, here all begin with the same cannon.
void MatchGameLayer::onSeat(const SeatRecord& record) {
  SeatRecord equal = record;
  equal.cannon = kFirstCannon;
  SeaRoom::onSeat(equal);
}

// A larger cannon fires only after a pause.
void MatchGameLayer::onCannonChanged(const CannonChange& change) {
  constexpr int kPause = 2000 / FishSpace::FishesManageServer::kStepMs;
  bool isLarger = change.cannon > getCannon(change.chair);
  setCannon(change.chair, change.cannon);
  guns_->ChangeCannonAni(change.chair);
  guns_->addGun(change.chair, MatchUIGameLayer::kCannonKind);
  guns_->updateCannon();
  if (!isLarger || !match()->isStart() || change.chair >= kSeats) return;
  pauses_[change.chair] = kPause;
  if (change.chair != g_GlobalUnits.chair) return;
  PopDialog::say(change.cannon == 20 ? kCannon20Text : kCannon30Text);
}

void MatchGameLayer::freeObject() {
  SeaRoom::freeObject();
  for (int& steps : pauses_) steps = std::max(steps - 1, 0);
}

// --- The end ---

// The match ends when the last bullets have gone: they may still catch something.
void MatchGameLayer::onMatchBulletEmpty() {
  Scheduler::every({this, &MatchGameLayer::checkBulletEmpty}, 1);
}

void MatchGameLayer::checkBulletEmpty(float) {
  if (!bullets_->live().empty()) return;
  Scheduler::stop({this, &MatchGameLayer::checkBulletEmpty});
  match()->matchStop();
}
