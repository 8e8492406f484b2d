#include "server/payout/RoomJudge.h"

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/payout/CardHand.h"
#include "server/payout/FishControlHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

namespace FishSpace {

namespace {

constexpr int kBoxBombUsage = 1991;  // usage counter, + the number of the bomb

}  // namespace

RoomJudge::RoomJudge(FishesManageServer& server, const Impact& impact)
    : NetJudge(server, impact), own_(impact.chair == g_GlobalUnits.chair) {
  if (impact.boxBomb >= 0) bombPool_ = ServerConfig::share()->getMiniGameCfg().BoxBomb_Score[impact.boxBomb];
}

bool RoomJudge::canBeCaught(const FishBase& fish) const {
  // Prizes and the screen bomb are safe from a box bomb.
  return impact_.boxBomb < 0 || (fish.kind != FishTask::kScreenBomb && !FishTask::carriesPrize(fish.kind));
}

bool RoomJudge::isCaught(const FishBase& fish, int value) {
  if (value <= 0) return impact_.submarine;
  int draw = RandInt(0, 9999);
  int chance = chanceOf(fish, value);
  if (impact_.doubled) chance /= 2;
  if (own_) chance *= g_GlobalUnits.costMultiplier;
  server_.setLastChance(chance);
  return draw < chance || impact_.submarine;
}

// How lucky the seat is now; 1 is normal.
float RoomJudge::rate() const {
  if (own_) return FishControlHelper::share()->getRate(server_.getRealScore());
  const SystemConfig& config = ServerConfig::share()->getSysCfg();
  int room = std::clamp<int>(g_GlobalUnits.room, 1, 30);
  return config.AndroidRate[room - 1] +
         config.RandFishDeadRate * static_cast<float>(server_.drift(impact_.chair));
}

int RoomJudge::chanceOf(const FishBase& fish, int value) {
  float luck = rate();
  if (fish.kind == FishTask::kCardFish) {
    // The better the card fish's hand and the faster the player taps, the harder the fish is to catch.
    float taps = static_cast<float>(CardHand::seconds(server_.cardHand())) * Features::share().tapping();
    float extra = std::clamp(taps, 0.0f, 10000.0f);
    return chance(1, impact_.count, static_cast<int>(extra) + value);
  }
  if (FishesManageServer::isRScore(fish.kind)) {
    return chance(Features::share().luckWithGems(value / 10), impact_.count, value);
  }
  if (impact_.boxBomb >= 0) return boxBombChance(luck, value);
  return chance(luck, impact_.count, value);
}

// A box bomb takes what its pool can pay.
int RoomJudge::boxBombChance(float rate, int value) {
  int64_t multiple = ServerConfig::share()->getMiniGameCfg().BoxBomb_Mulity[impact_.boxBomb];
  int64_t left = bombPool_ - multiple * value;
  if (left < 1) return 0;
  double share = static_cast<double>(bombPool_ / std::max(impact_.count, 1) / value);
  bombPool_ = left;
  return static_cast<int>(std::min(rate * share * 10000.0, 10000.0));
}

void RoomJudge::missed(const FishBase& fish) {
  if (own_) Features::share().fishMissed(fish, impact_.cannon);
}

void RoomJudge::caught(const FishBase& fish) {
  if (!own_) return;
  if (fish.kind == FishTask::kCardFish)
    CardHand::owe(impact_.cannon, 0, CardHand::seconds(server_.cardHand()));
  Features::Extra extra = Features::share().fishCaught(fish, impact_.cannon);
  if (extra.gold != 0) extraGold_ = extra.gold;
  result_.extraPrizes += extra.prizes;
}

void RoomJudge::settle() {
  if (impact_.boxBomb < 0 && result_.count == 0) return;
  if (impact_.boxBomb >= 0) {
    const MiniGameConfig& config = ServerConfig::share()->getMiniGameCfg();
    // The room writes value x cannon over each fish; for a box bomb its multiple takes the cannon's place.
    result_.cannon = static_cast<uint16_t>(config.BoxBomb_Mulity[impact_.boxBomb]);
    total_ = config.BoxBomb_BaseScore[impact_.boxBomb] + result_.cannon * total_;
  }
  total_ += extraGold_;
  if (own_) countWin();
  server_.DeadScore(impact_.chair, total_);
  sendResult();
  if (impact_.submarine) notice::UpdateSubmarine.post(int64_t{total_});
}

void RoomJudge::countWin() {
  int win = static_cast<int>(std::min<int64_t>(total_, INT32_MAX));
  if (impact_.boxBomb >= 0) PanStatisticsHelper::share()->useFunction(kBoxBombUsage + impact_.boxBomb, win);
  Features::share().catchPaid(win, result_.count, impact_.count);
}

}  // namespace FishSpace
