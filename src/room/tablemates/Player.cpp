#include "room/tablemates/Player.h"

#include <cstdlib>
#include <vector>

#include "core/CGlobalUnits.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "room/cannon/GunLayer.h"
#include "room/display/RoomDisplay.h"
#include "room/fish/FishLayer.h"
#include "server/Talk.h"
#include "server/messages/GameMessages.h"
#include "server/payout/CardHand.h"
#include "server/tablemates/PlayerHelper.h"
#include "ui/SocketSink.h"
#include "ui/Table.h"

using namespace engine;

namespace {

constexpr uint16_t kNobody = 0xFFFF;
constexpr int kMostCannonSteps = 40;

constexpr float kSettlesIn = 5;      // s, from sitting down to the first shot
constexpr float kSeatStaysFree = 3;  // s, until somebody else comes

// Of 10,000 draws, those below `below` bring `gold`.
struct Purchase {
  int below;
  int gold;
};
constexpr Purchase kPurchases[] = {{6000, 60000}, {8400, 121200}, {10000, 255000}};

// A random number from `least` to `least` + `range`.
float within(float least, float range) {
  return least + static_cast<float>(Random::next()) * 0x1p-31f * range;
}

bool chance(int of) {
  return Random::below(of) == 0;
}

}  // namespace

void Player::enter() {
  Node::enter();
  guns_ = dynamic_cast<GunLayer*>(parent());
  if (!guns_) return;
  int wait = PlayerHelper::share()->randComeInTime();
  firesAtOnce_ = wait == 0;
  Scheduler::once({this, &Player::updateComeIn}, firesAtOnce_ ? 0.01f : static_cast<float>(wait));
}

bool Player::isSeated() const {
  const UserGameInfo* seat = Table::seat(chair_);
  return seat && seat->state == kSeated;
}

void Player::plan(void (Player::*step)(float), float seconds) {
  Scheduler::stop({this, step});
  Scheduler::once({this, step}, seconds);
}

void Player::planCannonChange() {
  plan(&Player::updateChangeCannon, within(10, 60));
}

void Player::stopPlaying() {
  for (auto step : {&Player::updateFire, &Player::updateChangeCannon, &Player::delayChangeCannon,
                    &Player::updateExit, &Player::updatePay, &Player::useSkill})
    Scheduler::stop({this, step});
}

// --- Coming and going ---

void Player::updateComeIn(float) {
  display_ = guns_->display();  // not in enter(): the display is created after the cannons
  if (!display_ || !Table::seat(chair_)) return plan(&Player::updateComeIn, kSeatStaysFree);
  display_->comeIn(chair_);
  planCannonChange();
  if (firesAtOnce_) return startFire();
  plan(&Player::startFire, kSettlesIn);
}

void Player::updateExit(float) {
  stopPlaying();
  display_->exitGame(chair_);
  plan(&Player::updateComeIn, kSeatStaysFree);
}

// --- Shooting ---

void Player::startFire(float) {
  plan(&Player::useSkill, within(5, 5));
  plan(&Player::updateFire, 1);
}

void Player::updateFire(float) {
  if (g_GlobalUnits.room == 0 || !isSeated()) return;
  if (playsOx_) return plan(&Player::updateFire, within(2, 5));
  const UserGameInfo& seat = *Table::seat(chair_);
  const ThroughTaskInfo* room = ThroughTaskHelper::share()->getThroughTaskInfo(g_GlobalUnits.room);
  int most = room ? room->MaxScore : -1;
  if (seat.score < seat.cannon) return outOfGold();
  if (most != -1 && seat.score > most) {
    Scheduler::stop({this, &Player::updateChangeCannon});
    return plan(&Player::updateExit, within(10, 5));
  }
  if (chance(3000)) return plan(&Player::updateExit, within(3, 5));
  bool rests = Random::below(100) <= 1;
  plan(&Player::updateFire, rests ? within(0.5f, 5) : Random::below(2) ? 0.25f : 1.0f / 6);
  shoot();
}

void Player::outOfGold() {
  int mood = Random::below(100);
  if (mood < 50) return plan(&Player::updateChangeCannon, within(1, 5));
  if (mood < 75) return plan(&Player::updateFire, within(2, 5));
  Scheduler::stop({this, &Player::updateChangeCannon});
  if (Random::below(100) < 20) return plan(&Player::updatePay, within(1, 1));
  plan(&Player::updateExit, within(5, 10));
}

// Fires at the same fish until it is gone.
void Player::shoot() {
  if (FishSprite* fish = findTargetFish()) guns_->fire(chair_, fish->position());
}

FishSprite* Player::findTargetFish() {
  constexpr float kEdge = 30;
  FishLayer* sea = display_->fishLayer();
  std::vector<FishSprite*> inSight;
  for (const auto& sprite : sea->live()) {
    FishSprite* fish = sprite.get();
    Vec2 place = fish->position();
    if (!fish->checkValid() || place.x <= 0 || place.x >= kDesignWidth || place.y <= kEdge ||
        place.y >= kDesignHeight - kEdge)
      continue;
    if (fish->mainId == fishMain_ && fish->subId == fishSub_) return fish;
    inSight.push_back(fish);
  }
  if (inSight.empty()) return nullptr;
  FishSprite* chosen = inSight[Random::below(inSight.size())];
  fishMain_ = chosen->mainId;
  fishSub_ = chosen->subId;
  return chosen;
}

// --- Cannons and gold ---

void Player::updateChangeCannon(float) {
  planCannonChange();
  if (!isSeated()) return;
  cannon_ = static_cast<uint16_t>(PlayerHelper::share()->randCannon(Table::seat(chair_)->score));
  cannonSteps_ = 0;
  Scheduler::stop({this, &Player::updateFire});
  Scheduler::every({this, &Player::delayChangeCannon}, 0.5f);
}

void Player::delayChangeCannon(float) {
  uint16_t now = Table::seat(chair_)->cannon;
  if (now != cannon_ && ++cannonSteps_ <= kMostCannonSteps)
    return display_->changeCannon(chair_, cannon_ >= now, 0);
  Scheduler::stop({this, &Player::delayChangeCannon});
  plan(&Player::updateFire, within(1, 1));
}

void Player::updatePay(float) {
  int drawn = Random::below(10000);
  const Purchase* purchase = kPurchases;
  while (drawn >= purchase->below) ++purchase;
  PaySuccessInfo record;
  record.amount = purchase->gold;
  ask(record, chair_);
  plan(&Player::updateFire, within(2, 5));
  planCannonChange();
}

// --- Skills ---

void Player::useSkill(float) {
  plan(&Player::useSkill, within(5, 5));
  if (playsOx_ || g_GlobalUnits.room >= ThroughTaskHelper::kFirstOfMap || !isSeated()) return;
  if (chance(100) && !Table::seat(chair_)->skills[placeOf(SkillKind::kFreeze)])
    display_->sink()->SendSkill(chair_, kNobody, SkillKind::kFreeze);
  if (chance(100)) useStopSkill(static_cast<uint16_t>(Random::below(kSeats)));
}

void Player::useStopSkill(uint16_t target) {
  if (!isSeated() || target == chair_ || target >= kSeats) return;
  if (target == g_GlobalUnits.chair && !chance(3)) return;
  display_->sink()->SendSkill(chair_, target, SkillKind::kCannonBan);
}

void Player::ReJinPao(float seconds) {
  if (g_GlobalUnits.room < ThroughTaskHelper::kFirstOfMap) plan(&Player::UpdateReJinPao, seconds);
}

void Player::SetJinPao(bool banned) {
  banned_ = banned;
  if (!banned && isSeated()) plan(&Player::updateFire, 0.1f);
}

// --- The card fish's game ---

void Player::startOxGame() {
  stopPlaying();
  playsOx_ = true;
  plan(&Player::onTimeOxGame, within(16, 30));
}

void Player::onTimeOxGame(float seconds) {
  playsOx_ = false;
  guns_->removeByTag(GunLayer::kOxMark + chair_);
  if (!isSeated()) return;
  CardHandResult hand;
  hand.gold = static_cast<int32_t>((seconds - 10) * within(4, 6)) * Table::seat(chair_)->cannon;
  ask(hand, chair_);
  startFire();
  planCannonChange();
}
