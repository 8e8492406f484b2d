// The game server turns the wheel of the gold finger, and gives what it stops at.
#include <algorithm>
#include <limits>

#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"

namespace {

constexpr int kGoldUse = 1110;  // in the usage counters

void payQuietly(int32_t gold) {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, false);
  PanStatisticsHelper::share()->useFunction(kGoldUse, gold);
}

void draw() {
  auto* server = FishSpace::FishesManageServer::share(true);
  GoldFingerHelper* finger = GoldFingerHelper::share();
  int64_t owned = server->getRealScore();
  GoldFinger result = finger->GetGoldFingerReasult(owned);
  finger->SetShowTimes();
  finger->InitShootTimes();

  GoldFingerAnswer answer;
  answer.result = static_cast<int32_t>(result);
  switch (result) {
    case GoldFinger::kDoubleGold:
      answer.gold = std::min<int64_t>(owned, std::numeric_limits<int32_t>::max());
      payQuietly(static_cast<int32_t>(answer.gold));
      break;
    case GoldFinger::kSkillPackages:
      SkillPropHelper::share()->AddSkillPackge(5);
      break;
    case GoldFinger::kRaffleTickets:
      RaffleHelper::share()->addLottery(20);
      break;
    case GoldFinger::kGold:
      payQuietly(10000);
      break;
    case GoldFinger::kCannonBans:
      SkillPropHelper::share()->AddSkill(SkillKind::kCannonBan, 3);
      break;
    case GoldFinger::kFireSkill:
      break;  // the prize pop-up asks for it
  }
  server->sendLobbyData(kGoldFingerAnswer, &answer, sizeof answer);
}

}  // namespace

void GoldFingerHelper::registerFeature() {
  Requests::lobby().answer(kGoldFingerRequest, draw);
}
