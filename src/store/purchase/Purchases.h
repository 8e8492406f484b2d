#pragma once

#include <cstdint>

#include "app/bridge/PayPoints.h"
#include "core/Notice.h"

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
  int gold = 0;   // the gold that came with it
};

namespace notice {
// For events that sell something or count purchases. PayAddScore follows, for the screens.
inline Notice<const Purchase&> Purchased;
inline Notice<int> GemsBought;   // for money; how many, not counting those that double a first purchase
inline Notice<> ScoreFlyFinish;  // the coins of a purchase have landed
}  // namespace notice

// The game server's side of the store: gives what was bought.
namespace Purchases {
void registerFeature();
}  // namespace Purchases
