#include "StandIn.h"

#include <algorithm>

#include "app/PlayerFeatures.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "progression/tasks/EveryTaskHelper.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "server/payout/CardHand.h"
#include "server/payout/NetJudge.h"
#include "server/player/UserScoreStatus.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/books/ReadConfigThread.h"

using FishSpace::FishBase;
using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

constexpr uint16_t kLastShotId = 60001;
enum Mode : uint8_t { kInRoom = 0, kInLobby = 1, kOnLogo = 3 };

}  // namespace

bool StandIn::isOnScreen(const FishBase& fish, float from, float to) {
  // Asking for the first point again gives the one on which the fish is.
  FishSpace::FishTrack place = fish.track;
  const FishSpace::TrackPoint* point = place.GetNextTrackPoint(true);
  if (!point) return false;
  int x = point->x + fish.offsetX;
  int y = point->y + fish.offsetY;
  return x >= 0 && x <= engine::kDesignWidth && y >= from && y <= to;
}

void StandIn::startGame() {
  PlayerFeatures::start();
  // As if the time service had answered.
  DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds));
  FishesManageServer* server = FishesManageServer::share(true);
  server->setMode(kOnLogo);
  server->Init(nullptr, nullptr);
  server->loadCfg();
  EveryTaskHelper::share()->initCfg();
}

StandIn::~StandIn() {
  if (server_) leaveRoom();
}

void StandIn::enterRoom(int room, uint16_t chair) {
  // What the loading screen does.
  server_ = FishesManageServer::share(true);
  g_GlobalUnits.room = static_cast<uint8_t>(room);
  FishSpace::FishConfInfo::InitConfInfo(room);
  FishTask::share()->readConfig(room);
  ReadConfigThread::share()->wait();
  ServerConfig::share()->loadcfg(true);
  server_->loadCfg();
  // What the room does.
  server_->setMode(kInRoom);
  server_->Init(this, this);
  server_->ShowStartNextTollGateID(room, 0, 0, 0, 1, true);
  g_GlobalUnits.chair = chair;
  server_->UserSitdown(chair);
}

void StandIn::leaveRoom() {
  server_->UserLeavel(0);
  server_->Init(nullptr, nullptr);
  server_ = nullptr;
}

void StandIn::step(double seconds) {
  engine::stepTime(static_cast<float>(seconds));
  server_->Update(0);
  fillSea();
  for (uint16_t chair = 0; chair < kSeats; ++chair) {
    due_[chair] += (chair == g_GlobalUnits.chair ? pace_ : othersPace_) * seconds;
    for (; due_[chair] >= 1; due_[chair] -= 1) {
      replaceIfBroke(chair);
      shootAtAny(chair);
    }
  }
}

void StandIn::fillSea() {
  using FishSpace::FishConfInfo;
  using FishSpace::FishTrack;
  const auto& types = FishConfInfo::m_vcOneSmallFishInfo;
  if (types.empty()) return;
  for (int missing = leastFish_ - static_cast<int>(server_->getVCFish().size()); missing > 0; --missing) {
    int type = types[engine::Random::below(static_cast<int64_t>(types.size()))].type;
    server_->CreateSingleTrackFish(type, true, FishBase::kOrdinary, server_->AddNowTollGateFishMaxID(),
                                   FishTrack::GetRandTrackID(type, FishTrack::kBig), 0, 0, 0, 0);
  }
}

bool StandIn::shootAtAny(uint16_t chair) {
  const FishBase* fish = chooseFish();
  return fish && shootAt(chair, *fish);
}

const FishBase* StandIn::chooseFish() {
  inRange_.clear();
  for (const FishBase* fish : server_->getVCFish()) {
    if (fish->checkValid() && isOnScreen(*fish)) inRange_.push_back(fish);
  }
  if (inRange_.empty()) return nullptr;
  return inRange_[engine::Random::below(static_cast<int64_t>(inRange_.size()))];
}

bool StandIn::shootAt(uint16_t chair, const FishBase& fish) {
  ShotRecord shot;
  shot.chair = chair;
  shot.shotId = nextShotId();
  shot.cannon = server_->getOtherUserScore(chair)->wCannon;
  if (chair == g_GlobalUnits.chair) shot.cannon = server_->getRealCannon();
  accepted_ = false;
  sendData(GameRequest::Shot, &shot, sizeof shot, chair);
  if (!accepted_) return false;

  Count& count = counts_[chair][fish.kind == FishBase::kOrdinary ? fish.fishType : kSpecial + fish.kind];
  int multiplier = chair == g_GlobalUnits.chair ? g_GlobalUnits.costMultiplier : 1;
  double value = FishSpace::NetJudge::paysGold(fish.kind) ? server_->GetCatchValue(fish) : 0;
  int worth = echo_.cannon * (echo_.doubled ? 2 : 1);
  double payment = value * worth;
  CardHandResult hand;
  if (fish.kind == FishTask::kCardFish && chair == g_GlobalUnits.chair) hand = cardHand(worth);
  payment += hand.gold;
  struct {
    ImpactRecord header;
    FishId fish;
  } impact;
  impact.header.chair = chair;
  impact.header.shotId = shot.shotId;
  impact.header.count = 1;
  impact.fish = {fish.mainId, fish.subId};
  caught_ = false;
  server_->setLastChance(0);
  sendData(GameRequest::Impact, &impact, sizeof impact, chair);

  ++count.shots;
  count.cost += echo_.cannon * multiplier;
  count.expected += std::min(server_->lastChance(), 10000) / 10000.0 * payment;
  if (caught_) {
    ++count.catches;
    count.paid += catch_.total + hand.gold;
    if (hand.gold > 0) ask(hand, chair);
  }
  return true;
}

CardHandResult StandIn::cardHand(int cannon) const {
  CardHandResult hand;
  hand.seconds = CardHand::seconds(server_->cardHand());
  hand.taps = static_cast<int32_t>(taps_ * hand.seconds);
  hand.gold = hand.taps * cannon;
  return hand;
}

uint16_t StandIn::nextShotId() {
  lastShotId_ = lastShotId_ >= kLastShotId ? 1 : lastShotId_ + 1;
  return lastShotId_;
}

// The player gets his relief; a table-mate leaves, and somebody else sits down.
void StandIn::replaceIfBroke(uint16_t chair) {
  if (chair == g_GlobalUnits.chair) {
    int64_t score = server_->getRealScore();
    if (score < server_->getRealCannon() && relief_ > score)
      server_->UpdateServerScore(relief_ - score, true);
  } else {
    const UserScoreStatus* mate = server_->getOtherUserScore(chair);
    if (mate->lScore < mate->wCannon) sendData(GameRequest::PlayerExit, &chair, sizeof chair, kOwnChair);
  }
}

void StandIn::onDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id == GameAnswer::Seat) {
    // The cannon layer shows the seat's cannon by asking for it.
    SeatRecord seat;
    if (!takeRecord(data, size, seat)) return;
    CannonChange change{seat.chair, seat.cannon, 0};
    sendData(GameRequest::ChangeCannon, &change, sizeof change, kOwnChair);
  } else if (id == GameAnswer::ShotEcho) {
    accepted_ = takeRecord(data, size, echo_);
  } else if (id == GameAnswer::Catch) {
    caught_ = true;
    catch_ = *static_cast<const CatchResult*>(data);
  }
}

void StandIn::sendData(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  server_->OnGameNetMessage(id, data, size, chair);
}
