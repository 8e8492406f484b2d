#include "progression/raffle/RaffleHelper.h"

#include <algorithm>
#include <limits>

#include "core/Counter.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"
#include "server/ServerConfig.h"
#include "server/payout/DropPrize.h"
#include "server/sea/FishBase.h"

namespace {

// Where the wheel stops.
enum Result { kHalf = 0, kPackage = 1, kLost = 2, kDouble = 3, kNothing = 4 };

// The odds depend on the stake.
int bandOf(int bet) {
  return bet < 10000 ? 0 : bet < 100000 ? 1 : bet < 1000000 ? 2 : bet < 10000000 ? 3 : 4;
}

}  // namespace

RaffleHelper* RaffleHelper::share() {
  static auto* helper = new RaffleHelper;
  return helper;
}

RaffleHelper::RaffleHelper() : file_(saved::kRaffle, {{"m_iLotteryCount", &m_iLotteryCount}}) {
  file_.load();
}

void RaffleHelper::fishCaught(const FishSpace::FishBase& fish) {
  if (!DropPrize::hasTicket(fish.kind, fish.life)) return;
  addLottery(1);
  DropPrize::from(fish, DropPrize::RaffleTicket);
}

void RaffleHelper::addLottery(int n) {
  int32_t tickets = m_iLotteryCount;
  addTo(tickets, n);
  setLottery(tickets);
}

void RaffleHelper::setLottery(int n) {
  m_iLotteryCount = n;
  file_.save();
}

int RaffleHelper::randResult(int bet) const {
  int drawn = engine::Random::below(100);
  if (!config_) return kNothing;
  int upTo = 0;
  for (int result = kHalf; result < kNothing; ++result) {
    upTo += config_->getSysCfg().raffle[bandOf(bet)][result];
    if (drawn < upTo) return result;
  }
  return kNothing;
}

int RaffleHelper::subLotteryCount(int64_t stake, RaffleResult& result) {
  // A negative stake would win gold by losing.
  int32_t bet = static_cast<int32_t>(std::clamp<int64_t>(stake, 0, std::numeric_limits<int32_t>::max()));
  result = {};
  int drawn = randResult(bet);
  switch (drawn) {
    case kHalf:
      result.iScore = bet / 2;
      break;
    case kPackage:
      result.iSkillPackage = result.bSkillPackage = 1;
      break;
    case kLost:
      result.iScore = -bet;
      break;
    case kDouble:
      result.iScore = bet;
      break;
    default:
      break;
  }
  addLottery(-kTicketsAPlay);
  return drawn;
}
