#include "server/sea/SeaWords.h"

#include "core/CGlobalUnits.h"
#include "core/ScriptWords.h"
#include "server/FishesManageServer.h"
#include "server/payout/RoomJudge.h"
#include "server/player/UserScoreHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"

using FishSpace::FishBase;
using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

// The player on that chair catches the first fish of that kind.
void catchFish(int kind, uint16_t chair) {
  FishesManageServer* server = FishesManageServer::share(true);
  for (FishBase* fish : server->getVCFish()) {
    if (fish->kind != kind || !fish->checkValid()) continue;
    FishSpace::Impact impact;
    impact.chair = chair;
    impact.cannon =
        chair == g_GlobalUnits.chair ? server->getRealCannon() : server->getOtherUserScore(chair)->wCannon;
    impact.count = 1;
    impact.submarine = true;
    FishSpace::RoomJudge(*server, impact).judge({fish});
    return;
  }
}

}  // namespace

void SeaWords::registerWords() {
  // `give fish KIND`: the kinds are numbered as in special.txt.
  ScriptWords::give("fish", [](const ScriptValues& values) {
    int kind = static_cast<int>(values.number(0));
    // The chain takes fish that come from now on.
    kind == FishTask::kChain ? FishTask::share()->setOpen(kind, true)
                             : FishTask::share()->createTaskFish(kind);
  });
  // `give catch KIND N`: the seat N chairs on from the player catches the fish; 0 = the player himself.
  ScriptWords::give("catch", [](const ScriptValues& values) {
    catchFish(static_cast<int>(values.number(0)),
              static_cast<uint16_t>((g_GlobalUnits.chair + values.number(1)) % kSeats));
  });
}
