// The six chests that the medals of a day open.
#include "progression/bag/SkillPropHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/Requests.h"
#include "server/ServerConfig.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

constexpr int kLastWithGold = 3;

void fill(int chest, int first, int second) {
  SkillPropHelper* bag = SkillPropHelper::share();
  YachtHelper* yachts = YachtHelper::share();
  switch (chest) {
    case 0:
    case 3:
      return bag->AddProp(prop::kSeaLottery, first);
    case 1:
      return bag->AddSkillPackge(first);
    case 2:
      return yachts->AddFishingRod(0, first);
    case 4:
      yachts->AddYachtProp(0, first);
      return yachts->AddYachtProp(1, second);
    case 5:
      bag->AddProp(21, first);
      return bag->AddProp(prop::kHourGlass, second);
  }
}

void open(const MedalChestRequest& request) {
  int chest = request.chest;
  if (chest < 0 || chest >= MedalLevelHelper::kChests) return;
  int times = request.doubled == 1 ? 2 : 1;
  const auto& contents = ServerConfig::share()->GetScoreCfg().iTodayGetNewProp;
  int first = contents[2 * chest] * times;
  int second = contents[2 * chest + 1] * times;
  MedalChestAnswer answer;
  answer.chest = chest;
  answer.gold = chest <= kLastWithGold ? second : 0;
  auto* server = FishSpace::FishesManageServer::share(true);
  if (MedalLevelHelper::share()->checkTodayMedal(chest)) {
    MedalLevelHelper::share()->FinishTodayMedal(chest);
    if (answer.gold > 0) server->UpdateServerScore(answer.gold, true);
    fill(chest, first, second);
  } else {
    answer.gold = 0;  // it was opened already, or isn't due
  }
  server->sendLobbyData(LobbyAnswer::MedalChest, &answer, sizeof answer);
}

}  // namespace

void MedalLevelHelper::registerFeature() {
  Requests::lobby().answer<MedalChestRequest>(LobbyRequest::MedalChest, open);
}
