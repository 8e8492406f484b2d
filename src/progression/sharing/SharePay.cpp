// What sharing the game pays.
#include "progression/medals/MedalLevelHelper.h"
#include "progression/sharing/ShareHelper.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"

namespace {

void OnShare(const uint8_t& kind) {
  ShareHelper* shares = ShareHelper::share();
  int count = shares->getShareCount(kind);  // includes this share, which the page has already counted
  if (count < 1 || count > shares->getShareLimit(kind)) return;
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(shares->getShareGold(kind), true, 0,
                                                                shares->getSharePearl(kind));
  MedalLevelHelper::share()->checkMedal(Medal::kShare, 1);
}

}  // namespace

void ShareHelper::registerFeature() {
  Requests::room().answer<uint8_t>(GameRequest::Share, OnShare);
}
