// Seats, cannons and shots in the game server.

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "server/CLobbyDataSink.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/cannons/CannonRules.h"
#include "server/cannons/RoomPrices.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreStatus.h"
#include "server/sea/FishTask.h"
#include "server/specialrooms/MatchHelper.h"
#include "server/tablemates/PlayerHelper.h"

namespace FishSpace {

namespace {

constexpr int kMaxOtherShots = 15;  // bullets of one simulated seat that may fly at a time
constexpr int kFirstNewSkillRoom = 3;
constexpr int kNewSkillShown = 1305;  // usage counter

bool isOwn(uint16_t chair) {
  return chair == g_GlobalUnits.chair;
}

}  // namespace

void FishesManageServer::UserSitdown(uint16_t chair) {
  Features::share().seated();
  randUserInfo(kOwnChair);
  if (g_GlobalUnits.chair != CGlobalUnits::kNoChair) {
    for (uint16_t other = 0; other < kSeats; ++other) {
      if (isOwn(other)) continue;
      const UserScoreStatus& status = *getOtherUserScore(other);
      sendSeat(other, status, static_cast<uint16_t>(PlayerHelper::share()->randCannon(status.lScore)));
    }
  }
  g_GlobalUnits.fireSpeed = static_cast<uint16_t>(std::min<int>(GetVip() + 1, CGlobalUnits::kFastestFire));
  g_GlobalUnits.costMultiplier = 1;
  newSkillLoaded_ = false;
  sendSeat(chair, *getMeScore(), GetInitCannon(getRealScore()));
}

void FishesManageServer::sendSeat(uint16_t chair, const UserScoreStatus& status, uint16_t cannon) {
  SeatRecord record;
  record.chair = chair;
  record.score = status.lScore;
  record.experience = status.lExperience;
  record.pearls = status.lPearl;
  record.cannon = cannon;
  record.highestCannon = kMaxFreeCannon;
  record.payMoney = status.iPayMoney;
  sendData(GameAnswer::Seat, &record, sizeof record);
}

void FishesManageServer::randUserInfo(uint16_t chair) {
  for (uint16_t seat = 0; seat < kSeats; ++seat) {
    if (chair != kOwnChair && chair != seat) continue;
    UserScoreStatus& status = *getOtherUserScore(seat);
    status = {};
    status.wMaxCannon = kMaxFreeCannon;
    status.lScore = PlayerHelper::share()->randScore(g_GlobalUnits.room);
    status.iPayMoney = PlayerHelper::share()->randPayMoney(g_GlobalUnits.room);
  }
}

void FishesManageServer::OnPlayerExit(const uint16_t& chair) {
  if (chair >= kSeats) return;
  randUserInfo(chair);
  const UserScoreStatus& status = *getOtherUserScore(chair);
  sendSeat(chair, status, static_cast<uint16_t>(PlayerHelper::share()->randCannon(status.lScore)));
}

// The first rooms suggest a cannon that suits the player's gold.
uint16_t FishesManageServer::GetInitCannon(int64_t score) const {
  static constexpr int kScorePerCannon[] = {500, 1000, 1500};
  int room = g_GlobalUnits.room;
  if (room < 1 || room > 3) return minCannon_;
  int64_t affordable = score / kScorePerCannon[room - 1];
  int highest = CannonRules::highest();
  if (affordable < minCannon_) return minCannon_;
  if (affordable > highest) return static_cast<uint16_t>(highest);
  const std::vector<UnLockCannon>& cannons = RoomPrices::cannons;
  for (size_t i = 0; i + 1 < cannons.size(); ++i) {
    if (cannons[i].cannon <= affordable && affordable < cannons[i + 1].cannon) return cannons[i].cannon;
  }
  return static_cast<uint16_t>(highest);
}

// A cannon above the free ones can't be kept for the next room.
void FishesManageServer::Reset(uint16_t) {
  UserScoreStatus& me = *getMeScore();
  if (me.wCannon > kMaxFreeCannon) me.wCannon = me.wLastCannon;
  WriteScore(1);
}

void FishesManageServer::OnGameMsgChangeCannon(const CannonChange& change, const Request& request) {
  if (request.size == sizeof change) OnChangeCannon(change.chair, change.cannon);
}

void FishesManageServer::OnChangeCannon(uint16_t chair, uint16_t cannon) {
  if (chair >= kSeats) return;
  bool ordinaryRoom = MatchHelper::share()->getRoom() == 0;
  if (ordinaryRoom && (cannon < minCannon_ || cannon > kMaxFreeCannon)) return;
  UserScoreStatus& status = *scoreOf(chair);
  uint16_t highest = isOwn(chair) ? kMaxFreeCannon : status.wMaxCannon;
  if (cannon <= highest) {
    if (status.wCannon != kMaxFreeCannon) status.wLastCannon = status.wCannon;
    status.wCannon = cannon;
    if (isOwn(chair)) WriteScore(1);
  }
  CannonChange answer{chair, cannon, 0};
  sendData(GameAnswer::CannonChanged, &answer, sizeof answer);
}

void FishesManageServer::tableMatePaid(uint16_t chair, const PaySuccessInfo& paid) {
  if (chair >= kSeats || isOwn(chair)) return;
  UserScoreStatus& mate = *scoreOf(chair);
  mate.lScore += paid.amount;
  mate.lPearl += paid.pearls;
  SendChangeScore(chair);
}

void FishesManageServer::lowerCannonToGold() {
  constexpr int kShotsBySpeed[] = {100, 200, 300, 400, 500};
  uint16_t chair = g_GlobalUnits.chair;
  if (chair >= kSeats || g_GlobalUnits.fireSpeed >= std::size(kShotsBySpeed)) return;
  if (getRealScore() / kShotsBySpeed[g_GlobalUnits.fireSpeed] > getRealCannon()) return;
  UserScoreStatus& own = *scoreOf(chair);
  own.wCannon = GetInitCannon(getRealScore());
  CannonChange change{chair, own.wCannon, 0};
  sendData(GameAnswer::CannonChanged, &change, sizeof change);
  WriteScore(1);
}

void FishesManageServer::OnUnLockCannon(const UnlockRecord& request) {
  if (request.cannon <= kMaxFreeCannon || request.gold < 0) return;
  const UnLockCannon* next = RoomPrices::getNextLockCannon(kMaxFreeCannon);
  if (!next || next->cannon != request.cannon || next->pearls != request.pearls) return;
  if (getRealPearl() < request.pearls || getRealScore() < request.gold || GetLevel() < next->level) return;
  UpdateServerScore(-static_cast<int64_t>(request.gold), true, 0, -static_cast<int64_t>(request.pearls),
                    request.cannon);
  sendData(GameAnswer::CannonUnlocked, &request, sizeof request);
}

void FishesManageServer::OnFreeUnLockCannon(const uint16_t& cannon) {
  if (cannon <= kMaxFreeCannon) return;
  const UnLockCannon* next = RoomPrices::getNextLockCannon(kMaxFreeCannon);
  if (!next || next->cannon != cannon) return;
  UpdateServerScore(0, true, 0, 0, cannon);
  sendData(GameAnswer::CannonFreed, &cannon, sizeof cannon);
}

void FishesManageServer::OnGameMsgShotReq(const ShotRecord& request) {
  uint16_t chair = request.chair;
  if (chair >= kSeats) return;
  if (isOwn(chair) ? !mayShootOwn() : !mayShootOther(chair, request.cannon)) return;
  if (request.cannon < minCannon_ || request.cannon > kMaxFreeCannon) return;
  ShotRecord shot = request;
  // The room may have sent the shot before it heard of a new cannon.
  shot.cannon = scoreOf(chair)->wCannon;
  shot.doubled = FishTask::share()->DoubleAtv(chair);
  if (!AddShot(chair, shot.shotId, shot.cannon, shot.doubled)) return;
  if (isOwn(chair)) countOwnShot(shot.cannon);
  ShotScore(chair, shot.cannon);
  sendData(GameAnswer::ShotEcho, &shot, sizeof shot);
}

bool FishesManageServer::mayShootOther(uint16_t chair, uint16_t cannon) const {
  auto onTheWay = std::count_if(shots_.living().begin(), shots_.living().end(),
                                [chair](const Shot* shot) { return shot->chair == chair; });
  return getOtherUserScore(chair)->lScore >= cannon && onTheWay < kMaxOtherShots;
}

bool FishesManageServer::mayShootOwn() {
  if (getRealScore() < getRealCannon() * g_GlobalUnits.costMultiplier) {
    // A bullet on its way may still bring gold.
    if (shots_.living().empty()) sendData(GameAnswer::ScoreTooLow);
    return false;
  }
  int room = g_GlobalUnits.room;
  if (!Features::share().mayStay(room, getRealScore())) {
    sendData(GameAnswer::RoomLimit);
    return false;
  }
  if (room >= kFirstNewSkillRoom && !newSkillLoaded_ && FishControlHelper::share()->getIsNewSkill()) {
    loadNewSkill();
    PanStatisticsHelper::share()->useFunction(kNewSkillShown, 0);
  }
  return true;
}

// A player who leaves before he has fired the new skill gets it again in the next room.
void FishesManageServer::loadNewSkill() {
  newSkillLoaded_ = true;
  FishControlHelper::share()->setIsNewSkill(true);
  sendData(GameAnswer::NewSkillReady);
}

void FishesManageServer::fireNewSkill(const NewSkillRecord& shot) {
  newSkillLoaded_ = false;
  FishControlHelper::share()->setIsNewSkill(false);
  sendData(GameAnswer::NewSkillShot, &shot, sizeof shot);
}

// Counts a shot of the player for his class, tasks and events.
void FishesManageServer::countOwnShot(uint16_t cannon) {
  UserClassHelper::share()->fire(cannon, getRealScore());
  Features::share().shotFired(cannon * g_GlobalUnits.costMultiplier);
}

void FishesManageServer::ShotScore(uint16_t chair, uint16_t cannon) {
  if (isOwn(chair)) {
    int cost = cannon * g_GlobalUnits.costMultiplier;
    moveOwnGold(-cost, cost);
  } else {
    addScore(chair, -static_cast<int64_t>(cannon));
  }
}

FishesManageServer::Shot* FishesManageServer::AddShot(uint16_t chair, uint16_t shotId, uint16_t cannon,
                                                      uint8_t doubled) {
  if (GetShotInfo(chair, shotId)) return nullptr;
  Shot* shot = shots_.take();
  *shot = {chair, shotId, cannon, doubled};
  shots_.join(shot);
  return shot;
}

FishesManageServer::Shot* FishesManageServer::GetShotInfo(uint16_t chair, uint16_t shotId) const {
  for (Shot* shot : shots_.living()) {
    if (shot->chair == chair && shot->shotId == shotId) return shot;
  }
  return nullptr;
}

void FishesManageServer::RemoveShot(uint16_t chair, uint16_t shotId, bool all) {
  for (size_t i = 0; i < shots_.living().size();) {
    const Shot& shot = *shots_.living()[i];
    if (shot.chair != chair || (!all && shot.shotId != shotId)) {
      ++i;
      continue;
    }
    shots_.giveBack(shots_.leave(i));
    if (!all) return;
  }
}

}  // namespace FishSpace
