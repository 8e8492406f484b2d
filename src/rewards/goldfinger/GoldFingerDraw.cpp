// The game server turns the wheel of the gold finger, and gives what it stops at.
#include <algorithm>
#include <limits>

#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserScoreHelper.h"
#include "ui/DialogWords.h"

namespace {

constexpr int kGoldUse = 1110;  // in the usage counters

void draw() {
  GoldFingerHelper* finger = GoldFingerHelper::share();
  int64_t owned = ownGold();
  GoldFinger result = finger->GetGoldFingerReasult(owned);
  finger->SetShowTimes();
  finger->InitShootTimes();

  GoldFingerAnswer answer;
  answer.result = static_cast<int32_t>(result);
  if (result == GoldFinger::kDoubleGold)
    answer.gold = std::min<int64_t>(owned, std::numeric_limits<int32_t>::max());
  SeaPrizes prizes = answer.prizes();
  Prizes::giveQuietly(prizes);
  if (int64_t gold = goldIn(prizes); gold > 0)
    PanStatisticsHelper::share()->useFunction(kGoldUse, static_cast<int>(gold));
  tell(answer);
}

}  // namespace

SeaPrizes GoldFingerAnswer::prizes() const {
  switch (static_cast<GoldFinger>(result)) {
    case GoldFinger::kDoubleGold:
      return {{kGoldFinger, gold}};
    case GoldFinger::kFireSkill:
      return {{kFireSkillPrize, 1}};
    case GoldFinger::kSkillPackages:
      return {{kSkillPackPrize, 5}};
    case GoldFinger::kRaffleTickets:
      return {{kRaffleTicketPrize, 20}};
    case GoldFinger::kGold:
      return {{kLastGoldPrize, 10000}};
    case GoldFinger::kCannonBans:
      return {{kCannonBanPrize, 3}};
  }
  return {};
}

void GoldFingerHelper::registerFeature() {
  Requests::lobby().answer<GoldFingerRequest>(draw);
  Prizes::keep(kFireSkillPrize, 1, [](int, int) { FishControlHelper::share()->setIsNewSkill(true); });
  DialogWords::open<GoldFingerZhuanPan>("GoldFingerZhuanPan");
  ScriptWords::give("wheel", [](const ScriptValues&) { tell(GoldFingerDue{}); });
}
