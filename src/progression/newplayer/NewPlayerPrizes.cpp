// What a new player gets for the tasks of the first seven days.
#include "activities/calendar/DatedEvent.h"
#include "progression/newplayer/NewPlayResultLayer.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

using SevenDays = NewPlayerActiveHelper;

// The prizes' numbers in the usage counters.
constexpr int kFinalUse = 1629;
constexpr int kFirstTaskUse = 1601;

// The prize depends on how many days show the same number, and is paid once. The highest one includes a
// cannon, unless the player has it.
void takeFinalPrize(NewPlayerPrizeAnswer& answer) {
  SevenDays* days = SevenDays::share();
  if (days->GetTaskFinish() != kFinalDue) return;
  for (int i = 0; const NewPlayerPrize* prize = SevenDays::getNewPlayerPrize(i); ++i) {
    if (prize->iDays != days->GetMaxNumCount()) continue;
    days->SetTaskFinish(kFinalClaimed);
    PanStatisticsHelper::share()->useFunction(kFinalUse, prize->iScore);
    answer.gold = prize->iScore;
    answer.cannon = prize->iDays == SevenDays::kDays &&
                    !CannonWardrobe::share()->GetIsHaveNewGun(SevenDays::kPrizeCannon);
    return;
  }
}

void OnNewPlayerFinish(const NewPlayerPrizeRequest& request) {
  SevenDays* days = SevenDays::share();
  NewPlayerPrizeAnswer answer;
  answer.task = request.task;
  answer.final = request.final;
  if (request.final) {
    takeFinalPrize(answer);
    Prizes::give(answer.prizes());
  } else {
    const NewPlayerInfo* task = days->getNewPlayerInfo(request.task);
    if (!task || task->cbStatus != kTaskFinished) return;
    PanStatisticsHelper::share()->useFunction(kFirstTaskUse + request.task, 0);
    days->setNewPlayerInfoStatus(request.task, kTaskClaimed);
    days->setNewPlayerBall(request.task);
  }
  tell(answer);
}

}  // namespace

SeaPrizes NewPlayerPrizeAnswer::prizes() const {
  return {{kLastGoldPrize, gold}, {cannonPrize(SevenDays::kPrizeCannon), cannon}};
}

void NewPlayerActiveHelper::payLate() {
  int today = GetNewPlayerTaskTheDay();
  bool isOver = m_lNewPlayerTime != 0 && today != kUnknownDay && today >= kDays;
  if (!isOver || m_cbTaskFinish == kFinalClaimed || GetMaxNumCount() < getNewPlayerPrize(0)->iDays) return;
  SetTaskFinish(kFinalDue);
  NewPlayerPrizeAnswer answer;
  takeFinalPrize(answer);
  DatedEvent::giveAfterEnd(answer.prizes());
}

void NewPlayerActiveHelper::registerFeature() {
  Requests::lobby().answer<NewPlayerPrizeRequest>(OnNewPlayerFinish);
  DialogWords::open<NewPlayResultLayer>("NewPlayResultLayer");
  DialogWords::open<NewPlayInfoLayer>("NewPlayInfoLayer");
  // As if the seven days were over, with all tasks done.
  ScriptWords::give("balls", [](const ScriptValues&) {
    for (int day = 0; day < kDays; ++day) share()->RetroActiveFinish(day);
    share()->SetTaskFinish(kFinalDue);
  });
}
