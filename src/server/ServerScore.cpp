// The player's gold, experience and pearls in the game server: all that changes them goes through here.

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "server/cannons/CannonRules.h"
#include "server/messages/DataSink.h"
#include "server/payout/CardHand.h"
#include "server/player/UserScoreHelper.h"
#include "server/player/VipLevels.h"

namespace FishSpace {

void FishesManageServer::UpdateServerScore(int64_t score, bool notify, int64_t experience, int64_t pearls,
                                           uint16_t cannon) {
  if (!CheckSign()) {
    sendData(GameAnswer::SignatureBroken);
    notice::SIGNERROR.post();
    return;
  }
  UserScoreStatus* me = getMeScore();
  me->lExperience += experience;
  me->lScoreSinceSave += score;
  me->lScore += score;
  me->lPearl += pearls;
  me->iPayMoney = me->iPayMoneyTotal;
  Features::share().moneyPaid(me->iPayMoneyTotal);
  if (cannon != 0) me->wMaxCannon = cannon;
  Sign();
  WriteScore(1);
  SendChangeScore(CGlobalUnits::kNoChair);
  if (notify) notice::UpdateServerScore.post(g_GlobalUnits.chair);
}

void FishesManageServer::moveOwnGold(int64_t gold, int64_t experience) {
  constexpr int kStatisticsOfRooms = 100;  // + the room
  UpdateServerScore(gold, true, experience);
  PanStatisticsHelper::share()->addScore(kStatisticsOfRooms + g_GlobalUnits.room, static_cast<int>(gold));
}

std::string FishesManageServer::GetSignStr() const {
  return UserScoreHelper::share()->GetSignStr();
}

void FishesManageServer::Sign() {
  UserScoreHelper::share()->Sign();
}

bool FishesManageServer::CheckSign() const {
  return UserScoreHelper::share()->CheckSign();
}

int FishesManageServer::WriteScore(int write) {
  if (write == 0) return 0;
  if (!UserScoreHelper::share()->save()) sendData(GameAnswer::SignatureBroken);
  return 1;
}

void FishesManageServer::SendChangeScore(uint16_t chair) {
  if (chair == CGlobalUnits::kNoChair) chair = g_GlobalUnits.chair;
  const UserScoreStatus* seat = scoreOf(chair);
  if (!seat) return;
  if (sink_) {
    ChangeScore change{.chair = chair,
                       .score = seat->lScore,
                       .pearls = seat->lPearl,
                       .experience = seat->lExperience,
                       .payMoney = seat->iPayMoney};
    sink_->onScoreEvent(&change);
  }
  notice::UpdateServerScore.post(chair);
}

void FishesManageServer::addScore(uint16_t chair, int64_t delta) {
  if (chair == CGlobalUnits::kNoChair || chair == g_GlobalUnits.chair) {
    UpdateServerScore(delta, true);
  } else if (UserScoreStatus* seat = getOtherUserScore(chair)) {
    seat->lScore += delta;
    SendChangeScore(chair);
  }
}

// The player wins gold only; table-mates win as many pearls on top.
void FishesManageServer::payCardHand(const CardHandResult& result, uint16_t chair) {
  if (result.gold < 0) return;
  uint16_t own = g_GlobalUnits.chair;
  if (chair == kOwnChair || own == CGlobalUnits::kNoChair || chair == own) {
    CardHand::settled();
    UpdateServerScore(result.gold, false);
    Features::share().cardsTapped(result.taps, result.seconds);
  } else if (UserScoreStatus* seat = getOtherUserScore(chair)) {
    seat->lScore += result.gold;
    seat->lPearl += result.gold;
    SendChangeScore(chair);
  }
}

int64_t FishesManageServer::getRealScore() const {
  return getMeScore()->lScore;
}

UserScoreStatus* FishesManageServer::getMeScore() const {
  return UserScoreHelper::share()->getMeScore();
}

int64_t FishesManageServer::getRealExpression() const {
  return getMeScore()->lExperience;
}

int64_t FishesManageServer::getRealPearl() const {
  return getMeScore()->lPearl;
}

uint16_t FishesManageServer::getRealCannon() const {
  return getMeScore()->wCannon;
}

UserScoreStatus* FishesManageServer::getOtherUserScore(uint16_t chair) const {
  return UserScoreHelper::share()->getOtherUserScore(chair);
}

UserScoreStatus* FishesManageServer::scoreOf(uint16_t chair) const {
  return chair == g_GlobalUnits.chair ? getMeScore() : getOtherUserScore(chair);
}

void FishesManageServer::LoadLocalData() {
  UserScoreHelper::share()->load();
}

int FishesManageServer::GetVip() const {
  return VipLevels::own();
}

int FishesManageServer::GetLevel() const {
  return CannonRules::levelOf(getRealExpression());
}

}  // namespace FishSpace
