#include "GameView/SmallGame/dice/DiceCup.h"

#include "engine/base/Random.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "server/payout/CGameLogic.h"

using FishSpace::FishesManageServer;

namespace {

const CGameLogic kRules;

}  // namespace

DiceCup* DiceCup::share() {
  static auto* only = new DiceCup;
  return only;
}

void DiceCup::registerFeature() {
  Requests::lobby().answer<RollDice>([] { tell(DiceAnswer{share()->roll()}); });
  Requests::lobby().answer<DiceStake>([](const DiceStake& stake) {
    share()->settle(stake);
    tell(DiceAnswer{share()->dice()});
  });
}

const DiceCup::Dice& DiceCup::roll() {
  kRules.RandDiceList(dice_.data(), dice_.size());
  return dice_;
}

void DiceCup::settle(const DiceStake& stake) {
  auto* server = FishesManageServer::share(true);
  if (stake.stake < 0 || stake.stake > server->getRealScore()) return;
  auto wins = [&] { return kRules.GetDiceType(dice_.data(), dice_.size()) == stake.pick; };
  if (engine::Random::below(100) < ServerConfig::sharedCfg().OutLawDeadRate) {
    while (wins()) roll();
  }
  int64_t change = -int64_t{stake.stake};
  if (wins()) change = int64_t{stake.stake} * (kRules.GetDiceTimes(stake.pick, dice_.data()) - 1);
  server->UpdateServerScore(change, true);
  PanStatisticsHelper::share()->addScore(kStatistics, static_cast<int>(change));
}
