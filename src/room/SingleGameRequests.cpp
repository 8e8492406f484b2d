// What the room asks of the server for its layers, for the display and for dialogs.

#include "core/CGlobalUnits.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "rewards/leaving/ExitGameLayer.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "room/coins/GoldIconLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/display/tasks/TimedRewards.h"
#include "room/fish/FishLayer.h"
#include "room/sea/TideLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/skills/CannonBans.h"
#include "server/FishesManageServer.h"
#include "server/Talk.h"
#include "ui/GameHelper.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kRefusedSound = 18;
constexpr int kLeaveSound = 63;
constexpr float kQuickPayPause = 10;  // s

enum Text { kTooPoorForCannon = 64, kLevelTooLow = 80 };

}  // namespace

// --- The sea ---

// Fish that come during a tide aren't shown: the tide would take them along.
void SingleGameLayer::createFish(FishSpace::FishBase* fish, bool script) {
  if (!tideRuns_) SeaRoom::createFish(fish, script);
}

// --- Shots ---

bool SingleGameLayer::mayShoot(uint16_t chair) {
  if (chair != g_GlobalUnits.chair) return true;
  checkEventCannon();
  if (getScore() >= GameHelper::GetCustomMinCannon() && getScore() >= getCannon()) return true;
  refuseShot();
  return false;
}

void SingleGameLayer::refuseShot() {
  display_->UpdateAutoFire(false);
  SoundHelper::sharedEngine()->playEffect(kRefusedSound);
  if (display_->child(TimedRewards::kFree)) return;  // the relief's panel says what comes next
  int text = getScore() < GameHelper::GetCustomMinCannon() ? text::kNotEnoughGold : kTooPoorForCannon;
  display_->addTip({g_GlobalUnits.chair == 0 ? offLeft(300) : offRight(-300), offBottom(130)},
                   FileString::getStringByID(text));
  if (quickPayQuiet_) return;
  quickPayQuiet_ = true;
  Scheduler::once({this, &SingleGameLayer::allowQuickPay}, kQuickPayPause);
  showQuickPay();
}

void SingleGameLayer::startTimer(uint16_t chair) {
  sendData(GameRequest::DoubleShotEnd, nullptr, 0, chair);
}

// --- Coins and scores ---

void SingleGameLayer::flyCoin(uint16_t chair, Vec2 from, int, int score) {
  coins_->flyScore(chair, from, score);
}

void SingleGameLayer::SendGetMorrowPurseScore() {
  sendData(GameRequest::CollectPurse);
}

void SingleGameLayer::SendGetFreeScoreScore() {
  ReliefRequest relief{.kind = ReliefRequest::kInRoom};
  if (!FirstAidHelper::share()->mayDouble()) {
    ask(relief);
    return;
  }
  ADPopDialog* film = ADPopDialog::create();
  film->setPrizeInfo(FirstAidHelper::prizes(), relief, ReliefRequest{relief.kind, 1}, kReliefAdvert);
  scene()->add(film);
}

// --- Seats and skills ---

void SingleGameLayer::playerExit(uint16_t chair) {
  bans_->forget(chair);
  sendData(GameRequest::PlayerExit, &chair, sizeof chair);
}

void SingleGameLayer::userNewSkill(Vec2 from, float angle, int value) {
  NewSkillRecord record{value, angle, from.x, from.y};
  sendData(GameRequest::NewSkillShot, &record, sizeof record);
}

bool SingleGameLayer::SendSkill(uint16_t from, uint16_t to, SkillKind type) {
  if (m_bMary || (to < kSeats && getState(to) == kEmptySeat)) return false;
  // Freeze and frenzy would be wasted on an empty sea. The lock needs one fish only.
  bool isWasted = type == SkillKind::kLock ? tideRuns_ || fish_->live().empty()
                                           : type != SkillKind::kCannonBan && TideLayer::isSeaEmpty();
  if (isWasted) {
    if (from == g_GlobalUnits.chair) display_->tideNotice();
    return false;
  }
  if (type == SkillKind::kCannonBan && (from == to || bans_->isBanned(to))) return false;
  SkillRequest request{from, type, 0, to};
  sendData(GameRequest::Skill, &request, sizeof request);
  return true;
}

void SingleGameLayer::UpdateFreeFlag() {
  if (display_) display_->UpdateFreeFlag();  // skills may come before the room has opened
}

void SingleGameLayer::CloseTimeRewardLayer() {
  display_->rewards()->UpdateRewardBagTime();
}

void SingleGameLayer::LockFish() {
  bullets_->LockFishStart();
}

// --- Cannons to unlock ---

bool SingleGameLayer::SendLockCannon(uint16_t cannon, int pearls, uint8_t level, int score) {
  if (getPearl() < pearls || getScore() < score) return false;
  if (getLevel() < level) {
    alertMessage(FileString::getStringByID(kLevelTooLow));
    return false;
  }
  UnlockRecord request;
  request.cannon = cannon;
  request.pearls = pearls;
  request.gold = score;
  sendData(GameRequest::UnlockCannon, &request, sizeof request);
  return true;
}

void SingleGameLayer::SendFreeLockCannon(uint16_t cannon) {
  sendData(GameRequest::FreeUnlockCannon, &cannon, sizeof cannon);
}

// --- Dialogs over the room ---

int SingleGameLayer::GetFreeTime() {
  return display_->rewards()->GetFreeTime();
}

void SingleGameLayer::ShowTimePay() {
  scene()->add(FreeGoldDialog::create());
}

void SingleGameLayer::backLobby() {
  constexpr int kTag = 104;
  SoundHelper::sharedEngine()->playEffect(kLeaveSound);
  if (scene()->child(kTag)) return;
  ExitGameLayer* question = ExitGameLayer::create();
  question->SetRewardTime(display_->rewards()->GetRewardTime());
  scene()->add(question, 0, kTag);
}

void SingleGameLayer::SetSmallGame(bool on) {
  m_bOx = m_bMary = m_bPdl = m_bWishDragon = on;
  setKeysEnabled(!on);
}
