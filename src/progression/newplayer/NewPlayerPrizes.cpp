// What a new player gets for the tasks of the first seven days, and for those of the chain.
#include "progression/bag/SkillPropHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "ui/SocketSink.h"

namespace {

constexpr int kFinalPrizes = 5;
constexpr int kFinalUse = 1629;  // in the usage counters
constexpr int kFirstTaskUse = 1601;

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

// By how many days show the same number. It is paid once.
int finalGold() {
  NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
  if (days->GetTaskFinish() != kFinalDue) return 0;
  for (int i = 0; i < kFinalPrizes; ++i) {
    const NewPlayerPrize* prize = NewPlayerActiveHelper::getNewPlayerPrize(i);
    if (!prize || prize->iDays != days->GetMaxNumCount()) continue;
    days->SetTaskFinish(kFinalClaimed);
    PanStatisticsHelper::share()->useFunction(kFinalUse, prize->iScore);
    if (prize->iDays == NewPlayerActiveHelper::kDays)
      CannonWardrobe::share()->GetNewGun(NewPlayerActiveHelper::kPrizeCannon);
    return prize->iScore;
  }
  return 0;
}

void OnNewPlayerFinish(const NewPlayerPrizeRequest& request) {
  NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
  NewPlayerPrizeAnswer answer;
  answer.task = request.task;
  answer.final = request.final;
  if (request.final) {
    answer.gold = finalGold();
  } else {
    const NewPlayerInfo* task = days->getNewPlayerInfo(request.task);
    if (!task || task->cbStatus != kTaskFinished) return;
    PanStatisticsHelper::share()->useFunction(kFirstTaskUse + request.task, 0);
    days->setNewPlayerInfoStatus(request.task, kTaskClaimed);
    days->setNewPlayerBall(request.task);
  }
  server()->UpdateServerScore(answer.gold, true);
  server()->sendLobbyData(LobbyAnswer::NewPlayerPrize, &answer, sizeof answer);
}

void OnNewPlayTask(const PrizeRecord& prize) {
  SkillPropHelper* bag = SkillPropHelper::share();
  if (prize.count <= 0) return;
  if (prize.type >= 0 && prize.type <= 2) {
    bag->AddProp(prize.type, prize.count);
    if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
  }
  if (prize.type >= 3 && prize.type <= 6) server()->UpdateServerScore(prize.count, true);
  if (prize.type >= 8 && prize.type <= 11) {
    bag->AddProp(prize.type - 4, prize.count);
    notice::UpdateBoxBombCount.post();
  }
  if (prize.type == 17) bag->AddSkillPackge(prize.count);
  if (prize.type == 26) RaffleHelper::share()->addLottery(prize.count);
  if (prize.type == 27) bag->AddProp(prop::kSeaLottery, prize.count);
  if (prize.type == 28) bag->AddProp(21, prize.count);
  if (prize.type == 29) bag->AddProp(22, prize.count);
}

}  // namespace

void NewPlayerActiveHelper::registerFeature() {
  Requests::lobby().answer<NewPlayerPrizeRequest>(LobbyRequest::NewPlayerPrize, OnNewPlayerFinish);
}

void NewPlayTaskHelper::registerFeature() {
  Requests::lobby().answer<PrizeRecord>(LobbyRequest::ChainTaskPrize, OnNewPlayTask);
}
