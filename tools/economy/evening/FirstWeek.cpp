#include "Pastime.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/Talk.h"

namespace {

class FirstWeek : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override { earn(takePrizes); }

 private:
  static void takePrizes() {
    NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
    for (int task = 0; task < NewPlayerActiveHelper::kTasks; ++task) {
      if (week->getNewPlayerInfo(task)->cbStatus == kTaskFinished) ask(NewPlayerPrizeRequest{task});
    }
    week->CheckTaskFinish();
    if (week->GetTaskFinish() == kFinalDue) ask(NewPlayerPrizeRequest{0, 1});
  }
};

}  // namespace

Pastime* takeFirstWeeksPrizes(Life& life, double& earned) {
  return new FirstWeek(life, earned);
}
