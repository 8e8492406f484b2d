// Seats, cannons and shots in the game server.

#include <algorithm>

#include "activities/blessbag/ActivityBlessBagHelper.h"
#include "activities/expendback/ActivityExpendBackHelper.h"
#include "activities/starstime/ActivityStarsTimeHelper.h"
#include "core/CGlobalUnits.h"
#include "progression/freegold/MorrowPurseHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "server/player/UserScoreStatus.h"
#include "server/sea/FishTask.h"
#include "server/specialrooms/MatchHelper.h"
#include "server/tablemates/PlayerHelper.h"
#include "ui/GameHelper.h"

namespace FishSpace {

namespace {

constexpr int kMaxOtherShots = 15;   // that a simulated seat may have on their way
constexpr int kLastLimitedRoom = 9;  // up to here a room ends at its upper score
constexpr int kWarningRoom = 2;      // its limit only warns, once
constexpr int kFirstNewSkillRoom = 3;
constexpr int kNewSkillShown = 1305;  // usage counter

bool isOwn(uint16_t chair) {
  return chair == g_GlobalUnits.chair;
}

// Who has got rich has to move on to the next room.
bool hasReachedLimit(int room, int64_t score) {
  if (room > kLastLimitedRoom) return false;
  const ThroughTaskInfo* task = ThroughTaskHelper::share()->getThroughTaskInfo(room);
  return task && task->MaxScore != -1 && score >= task->MaxScore;
}

// Whether the player has heard of the limit before, in the room that only warns.
bool mayStay(int room) {
  VipLevelHelper* vip = VipLevelHelper::share();
  if (room != kWarningRoom) return false;
  bool warned = vip->GetPopDialog();
  vip->SetPopDialog(true);
  return warned;
}

}  // namespace

void FishesManageServer::UserSitdown(uint16_t chair) {
  VipLevelHelper* vip = VipLevelHelper::share();
  if (vip->CheckVipInitScore() && getRealScore() < vip->GetVipInitScore()) {
    UpdateServerScore(vip->GetVipInitScore() - getRealScore(), true);
    vip->SaveVipInitScoreDay();
  }
  randUserInfo(kOwnChair);
  if (g_GlobalUnits.chair != CGlobalUnits::kNoChair) {
    for (uint16_t other = 0; other < kSeats; ++other) {
      if (isOwn(other)) continue;
      const UserScoreStatus& status = *getOtherUserScore(other);
      sendSeat(other, status, static_cast<uint16_t>(PlayerHelper::share()->randCannon(status.lScore)));
    }
  }
  g_GlobalUnits.fireSpeed =
      static_cast<uint16_t>(std::min<int>(vip->getVipLevel() + 1, CGlobalUnits::kFastestFire));
  g_GlobalUnits.costMultiplier = 1;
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

void FishesManageServer::OnPlayerExit(const void* data, uint16_t size) {
  uint16_t chair = 0;
  if (!takeRecord(data, size, chair) || chair >= kSeats) return;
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
  int highest = GameHelper::GetCustomMaxCannon();
  if (affordable < minCannon_) return minCannon_;
  if (affordable > highest) return static_cast<uint16_t>(highest);
  const std::vector<UnLockCannon>& cannons = g_GlobalUnits.cannons;
  for (size_t i = 0; i + 1 < cannons.size(); ++i) {
    if (cannons[i].cannon <= affordable && affordable < cannons[i + 1].cannon) return cannons[i].cannon;
  }
  return static_cast<uint16_t>(highest);
}

// An unlocked cannon is only for the room it was taken in.
void FishesManageServer::Reset(uint16_t) {
  UserScoreStatus& me = *getMeScore();
  if (me.wCannon > kMaxFreeCannon) me.wCannon = me.wLastCannon;
  WriteScore(1);
}

void FishesManageServer::OnGameMsgChangeCannon(const void* data, uint16_t size) {
  CannonChange request;
  if (size == sizeof request && takeRecord(data, size, request))
    OnChangeCannon(request.chair, request.cannon);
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

void FishesManageServer::OnUnLockCannon(const void* data, uint16_t size) {
  UnlockRecord request;
  if (!takeRecord(data, size, request) || request.cannon <= kMaxFreeCannon || request.gold < 0) return;
  const UnLockCannon* next = g_GlobalUnits.getNextLockCannon(kMaxFreeCannon);
  if (!next || next->cannon != request.cannon || next->pearls != request.pearls) return;
  if (getRealPearl() < request.pearls || getRealScore() < request.gold || GetLevel() < next->level) return;
  UpdateServerScore(-static_cast<int64_t>(request.gold), true, 0, -static_cast<int64_t>(request.pearls),
                    request.cannon);
  sendData(GameAnswer::CannonUnlocked, &request, sizeof request);
}

void FishesManageServer::OnFreeUnLockCannon(const void* data, uint16_t size) {
  uint16_t cannon = 0;
  if (!takeRecord(data, size, cannon) || cannon <= kMaxFreeCannon) return;
  const UnLockCannon* next = g_GlobalUnits.getNextLockCannon(kMaxFreeCannon);
  if (!next || next->cannon != cannon) return;
  UpdateServerScore(0, true, 0, 0, cannon);
  sendData(GameAnswer::CannonFreed, &cannon, sizeof cannon);
}

void FishesManageServer::OnGameMsgShotReq(const void* data, uint16_t size) {
  ShotRecord request;
  if (!takeRecord(data, size, request) || request.chair >= kSeats) return;
  uint16_t chair = request.chair;
  if (isOwn(chair) ? !mayShootOwn() : !mayShootOther(chair, request.cannon)) return;
  if (request.cannon < minCannon_ || request.cannon > kMaxFreeCannon) return;
  // The room may have sent it before it heard of a change.
  request.cannon = scoreOf(chair)->wCannon;
  request.doubled = FishTask::share()->DoubleAtv(chair);
  if (!AddShot(chair, request.shotId, request.cannon, request.doubled)) return;
  if (isOwn(chair)) countOwnShot(request.cannon);
  ShotScore(chair, request.cannon);
  sendData(GameAnswer::ShotEcho, &request, sizeof request);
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
  if (hasReachedLimit(room, getRealScore()) && !mayStay(room)) {
    sendData(GameAnswer::RoomLimit);
    return false;
  }
  FishControlHelper* control = FishControlHelper::share();
  if (room >= kFirstNewSkillRoom && control->getIsNewSkill()) {
    sendData(GameAnswer::NewSkillReady);
    control->setIsNewSkill(false);
    PanStatisticsHelper::share()->useFunction(kNewSkillShown, 0);
  }
  return true;
}

// What else grows with every shot of the player.
void FishesManageServer::countOwnShot(uint16_t cannon) {
  int cost = cannon * g_GlobalUnits.costMultiplier;
  if (!MorrowPurseHelper::share()->IsGetMorrowPurseScore())
    MorrowPurseHelper::share()->AddTodayTotalScore(cost);
  UserClassHelper::share()->fire(cannon, getRealScore());
  ActivityExpendBackHelper::share()->CheckExpendBack(cost);
  ActivityBlessBagHelper::share()->CheckBlessBag(cost);
  ActivityStarsTimeHelper::share()->CheckStarsTime(cost);
  WishDragonHelper::share()->CheckAddShotCount(1);
  int room = g_GlobalUnits.room;
  ExchangeHelper* exchange = ExchangeHelper::share();
  if (ServerConfig::share()->GetChannelCfg().bExChangeTel_HW == 1 && exchange->getIsOpenTask() && room >= 1 &&
      room <= 5) {
    exchange->addBullet(1);
  }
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
