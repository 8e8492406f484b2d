// The raffle wheel as the game server turns it.
#include "engine/base/Random.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/raffle/RaffleDialog.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

constexpr int kRaffleUse = 1203;
constexpr int kResults = 4;  // each has two places on the wheel

void draw(const RaffleRequest& request) {
  auto* server = FishSpace::FishesManageServer::share(true);
  RaffleHelper* raffle = RaffleHelper::share();
  int64_t stake = request.stake;
  if (stake < 0 || raffle->getLottery() < RaffleHelper::kTicketsAPlay || stake >= server->getRealScore())
    return;
  RaffleResult won;
  RaffleAnswer answer;
  answer.result = raffle->subLotteryCount(stake, won);
  answer.gold = won.iScore;
  server->UpdateServerScore(won.iScore, false);  // below 0 when the stake is lost
  if (won.iScore != 0) {
    PanStatisticsHelper::share()->addScore(RaffleHelper::kPage, won.iScore);
    PanStatisticsHelper::share()->useFunction(kRaffleUse, won.iScore);
  }
  Prizes::giveQuietly({{kSkillPackPrize, won.iSkillPackage}});
  if (engine::Random::below(100) >= 50) answer.result += kResults;
  tell(answer);
  MedalLevelHelper::share()->checkMedal(Medal::kRaffle, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kRaffle, 1);
}

}  // namespace

void RaffleHelper::registerFeature() {
  Prizes::keep(kRaffleTicketPrize, 1, [](int, int count) { share()->addLottery(count); });
  Requests::lobby().answer<RaffleRequest>(draw);
  DialogWords::openWithGold("RaffleDialog", &RaffleDialog::SetUserScore);
  ScriptWords::give("tickets", [](const ScriptValues& values) {
    RaffleHelper::share()->addLottery(static_cast<int>(values.number(0)));
  });
}
