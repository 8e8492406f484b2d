// The game server gives what the player's points were exchanged for.
#include "core/Notices.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/FishesManageServer.h"
#include "server/Requests.h"

namespace {

void give(const int32_t& id) {
  int count = ExchangeHelper::getExchangePrize(id).iCount;
  auto* server = FishSpace::FishesManageServer::share(true);
  SkillPropHelper* bag = SkillPropHelper::share();
  switch (id) {
    case 0:
    case 3:
      server->UpdateServerScore(count, true);
      break;
    case 1:
    case 4:
      GemHelper::share()->add(count);
      notice::UpdateHint.post();
      break;
    case 2:
      bag->AddProp(prop::kFirstSubmarine, count);
      bag->AddProp(prop::kFirstSubmarine + 1, count);
      break;
    case 5:
      for (PropType bomb = prop::kFirstBoxBomb; bomb < prop::kLastBoxBomb; ++bomb) bag->AddProp(bomb, count);
      notice::UpdateBoxBombCount.post();
      break;
    default:
      break;
  }
  server->sendLobbyData(kExchangeAnswer, &id, sizeof id);
}

}  // namespace

void ExchangeHelper::registerFeature() {
  Requests::lobby().answer<int32_t>(kExchangeRequest, give);
}
