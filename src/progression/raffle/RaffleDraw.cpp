// The raffle wheel as the game server turns it.
#include "engine/base/Random.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"

namespace {

constexpr int kRaffleScore = 302;  // in the usage counters
constexpr int kRaffleUse = 1203;
constexpr int kResults = 4;  // each has two places on the wheel

void draw(const int64_t& stake) {
  auto* server = FishSpace::FishesManageServer::share(true);
  RaffleHelper* raffle = RaffleHelper::share();
  if (stake < 0 || raffle->getLottery() < RaffleHelper::kTicketsAPlay || stake >= server->getRealScore())
    return;
  RaffleResult won;
  RaffleAnswer answer;
  answer.result = raffle->subLotteryCount(stake, won);
  answer.gold = won.iScore;
  server->UpdateServerScore(won.iScore, false);  // a lost stake is gone
  if (won.iScore > 0) {
    PanStatisticsHelper::share()->addScore(kRaffleScore, won.iScore);
    PanStatisticsHelper::share()->useFunction(kRaffleUse, won.iScore);
  }
  if (won.iSkillPackage > 0) SkillPropHelper::share()->AddSkillPackge(won.iSkillPackage);
  if (engine::Random::below(100) >= 50) answer.result += kResults;
  server->sendLobbyData(LobbyAnswer::Raffle, &answer, sizeof answer);
  MedalLevelHelper::share()->checkMedal(Medal::kRaffle, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kRaffle, 1);
}

}  // namespace

void RaffleHelper::registerRequests() {
  Requests::lobby().answer<int64_t>(LobbyRequest::Raffle, draw);
}
