// What sharing the game pays.
#include "progression/medals/MedalLevelHelper.h"
#include "progression/sharing/ShareHelper.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"

void ShareHelper::registerRequests() {
  Requests::room().answer<uint8_t>(GameRequest::Share, [](const uint8_t& kind) {
    ShareHelper* shares = share();
    if (shares->getShareLimit(kind) < shares->getShareCount(kind)) return;
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(shares->getShareGold(kind), true, 0,
                                                                  shares->getSharePearl(kind));
    MedalLevelHelper::share()->checkMedal(Medal::kShare, 1);
  });
}
