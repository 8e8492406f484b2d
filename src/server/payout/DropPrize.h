#pragma once

#include "core/Notice.h"
#include "server/messages/GameMessages.h"

namespace FishSpace {
class FishBase;
}

// Something falls out of a caught fish and flies to the player.
struct DropPrize {
  enum Kind : int32_t {
    RaffleTicket = 0,
    LotteryProp = 1,
    RScore = 2,
    Firecracker = 3,
    Football = 4,
    Gift = 5,             // flies to the place where the advert's button appears
    FirstYachtPart = 10,  // three parts, then three rods
    // New kinds begin at 16. Kinds below 10 fly by rules of their own (room/SingleGameAnswers.cpp).
  };

  static constexpr int kDearFish = 50;  // fish that pay a smaller multiple drop no tickets

  FishId fish;
  int32_t kind = RaffleTicket;

  static void from(const FishSpace::FishBase& fish, int32_t kind);
  // Whether a raffle ticket falls out of such a fish.
  static bool hasTicket(int fishKind, int multiple);
};
static_assert(sizeof(DropPrize) == 12);

namespace notice {
inline Notice<DropPrize> dropprize;
}  // namespace notice
