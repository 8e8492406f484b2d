#pragma once

#include <cstdint>

#include "core/Notice.h"

// What is sold for gems, by the numbers under which app/bridge/PayPoints.h lists it.
namespace PayId {
enum : int {
  Gold = 1,
  FirstPack = 3,  // once only
  SkillPacks = 6,
  NewPlayerDay = 10,    // all tasks of a day of the new player's event
  NewPlayerBalls = 11,  // its balls are drawn anew
  DailyPayDay = 12,
  FestivalSmall = 13,
  CardLit = 14,
  CardsFresh = 15,
  LateSignIn = 16,
  LateSignInLarge = 17,
  CrazyWheelTurn = 18,
  FestivalMiddle = 19,
  FestivalLarge = 20,
  FirecrackersFew = 22,
  FirecrackersMany = 23,
  PhonePrizeFew = 24,
  PhonePrizeMany = 25,
  FirstVipBag = 26,
  FirstMedalBag = 32,
  FirstPropBag = 38,
  LastPropBag = 42,
  DoubleDice = 43,
  PreciseDice = 44,
  FirstCannon = 45,
  LastCannon = 48,
};

// What events and tasks that wait for a purchase call gold or skills: also the bags that are full of them.
constexpr bool isGoldOrSkills(int payId) {
  return payId == Gold || payId == FirstPack || payId == SkillPacks ||
         (payId >= FirstVipBag && payId <= FirstPropBag);
}
}  // namespace PayId

// The pages that sell, by their numbers in the statistics.
namespace SellerId {
enum : int {
  LateSignIn = 1,
  GoldPacks = 2,
  FirstPack = 3,
  LuckBag = 4,
  QuickPay = 5,
  GoldBags = 6,
  NewPlayerDay = 7,
  NewPlayerBalls = 8,
  PackADay = 9,
  CardBoard = 10,
  CrazyWheel = 11,
  Festival = 12,
  Firecrackers = 13,
  VipBags = 14,  // and the phone prize
  MedalBags = 15,
  PropBags = 16,
  DiceBoard = 17,
  Cannons = 18,
};
}  // namespace SellerId

// Something was bought for gems, and the player has it.
struct Purchase {
  int payId = 0;
  int money = 0;  // a tenth of its gems: what VIP levels and events count
  int gold = 0;   // that came with it
};

namespace notice {
// Events that sell or count purchases hear this one. PayAddScore follows, for the screens.
inline Notice<const Purchase&> Purchased;
inline Notice<int> GemsBought;   // for money; how many, without the first purchase's double
inline Notice<> ScoreFlyFinish;  // the coins of a purchase have landed
}  // namespace notice

// The game server's side of the store: gives what was bought.
namespace Purchases {
void registerFeature();
}  // namespace Purchases
