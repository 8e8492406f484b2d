// What the wish dragon grants: something else with each wish of a day.
#include "progression/wishdragon/WishDragon.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/DialogWords.h"

namespace {

constexpr int kPlainGold = 2000;
constexpr int64_t kShortOfAMillion = 999999;  // a player who has more gets kPlainGold
constexpr int kWishUse = 1108;                // in the usage counters

// The wish that comes after that many others.
WishDragonAnswer wishAfter(int wishes) {
  int64_t owned = ownGold();
  bool isShort = owned <= kShortOfAMillion;
  WishDragonAnswer wish;
  switch (wishes) {
    case 0:
      wish.gold = kPlainGold;
      break;
    case 1:
      wish.half = isShort;
      wish.gold = isShort ? static_cast<int32_t>(owned / 2) : kPlainGold;
      break;
    case 2:
      wish.raffleTickets = 20;
      break;
    case 3:
      wish.cannonBans = 3;
      break;
    case 4:
      wish.raffleTickets = 5;
      break;
    case 5:
      wish.skillPackages = 3;
      break;
    case 6:
      wish.whole = isShort;
      wish.gold = isShort ? static_cast<int32_t>(owned) : kPlainGold;
      break;
  }
  return wish;
}

}  // namespace

SeaPrizes WishDragonAnswer::prizes() const {
  if (gold > 0) return {{half > 0 ? kSmallGoldFinger : whole > 0 ? kGoldFinger : kGoldPrize, gold}};
  if (raffleTickets > 0) return {{kRaffleTicketPrize, raffleTickets}};
  if (cannonBans > 0) return {{kCannonBanPrize, cannonBans}};
  return {{kSkillPackPrize, skillPackages}};
}

void WishDragonHelper::registerFeature() {
  Requests::lobby().answer<WishDragonRequest>([] {
    WishDragonAnswer wish = wishAfter(share()->GetWishDragonCount());
    Prizes::giveQuietly(wish.prizes());
    PanStatisticsHelper::share()->useFunction(kWishUse, wish.gold);
    tell(wish);
  });
  DialogWords::open("WishDragon", &WishDragon::SetShowDex);
  ScriptWords::give("wish", [](const ScriptValues&) { ask(WishDragonRequest{}); });
}
