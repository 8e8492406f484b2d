// What the wish dragon grants: more with each wish of a day.
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"

namespace {

constexpr int kPlainGold = 2000;
constexpr int64_t kShortOfAMillion = 999999;  // whoever has more gets the plain gold
constexpr int kWishUse = 1108;                // in the usage counters

void grant() {
  auto* server = FishSpace::FishesManageServer::share(true);
  SkillPropHelper* bag = SkillPropHelper::share();
  int64_t owned = server->getRealScore();
  bool isShort = owned <= kShortOfAMillion;
  WishDragonAnswer answer;
  switch (WishDragonHelper::share()->GetWishDragonCount()) {
    case 0:
      answer.gold = kPlainGold;
      break;
    case 1:
      answer.half = isShort;
      answer.gold = isShort ? static_cast<int32_t>(owned / 2) : kPlainGold;
      break;
    case 2:
      RaffleHelper::share()->addLottery(answer.raffleTickets = 20);
      break;
    case 3:
      bag->AddSkill(SkillKind::kCannonBan, answer.cannonBans = 3);
      break;
    case 4:
      bag->AddProp(prop::kSeaLottery, answer.seaLottery = 5);
      break;
    case 5:
      bag->AddSkillPackge(answer.skillPackages = 3);
      break;
    case 6:
      answer.whole = isShort;
      answer.gold = isShort ? static_cast<int32_t>(owned) : kPlainGold;
      break;
  }
  server->UpdateServerScore(answer.gold, false);
  PanStatisticsHelper::share()->useFunction(kWishUse, answer.gold);
  server->sendLobbyData(LobbyAnswer::WishDragon, &answer, sizeof answer);
}

}  // namespace

void WishDragonHelper::registerFeature() {
  Requests::lobby().answer(LobbyRequest::WishDragon, grant);
}
