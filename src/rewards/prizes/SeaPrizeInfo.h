#pragma once

#include <cstdint>
#include <string>
#include <vector>

// One prize: what it is, and how many. The list that is given (Prizes.h) is the list that the prize pop-up
// shows.
struct SeaPrizeInfo {
  int32_t type = 0;  // a SeaPrizeType
  int64_t count = 0;
};
using SeaPrizes = std::vector<SeaPrizeInfo>;

// The kinds of prizes. Where a name begins a run of kinds (four heaps of gold, four drills, ...), the others
// follow it: `kFirstDrillPrize + 2` is the golden drill.
enum SeaPrizeType : int32_t {
  kFreezePrize = 0,
  kLockPrize = 1,
  kCannonBanPrize = 2,
  kFrenzyPrize = 3,
  kGoldPrize = 4,  // to 7: ever larger heaps
  kGoldHeapPrize = 5,
  kLastGoldPrize = 7,
  kFirstBoxBombPrize = 8,
  kFirstVipBagPrize = 12,
  kSkillPackPrize = 17,
  kFirstTicketPackPrize = 18,  // 5, 10 and 20 tickets of the sea lottery
  kRaffleTicketPrize = 22,
  kSeaLotteryPrize = 23,
  kFestivalCoinPrize = 25,
  kFirstDrillPrize = 26,
  kFireSkillPrize = 30,
  kSmallGoldFinger = 31,
  kGoldFinger = 32,
  kFirstSeasonResourcePrize = 33,
  kFirstCannonPrize = 39,  // the cannon of kind 7, and so on to kind 20
  kLastCannonPrize = 52,
  kPhoneCreditPrize = 54,
  kBetterLuck = 55,
  kFirecrackerPrize = 56,
  kGoldenBallPrize = 57,
  kPhonePointsPrize = 58,
  kPrestigePrize = 59,
  kFirstYachtPartPrize = 60,
  kFirstRodPrize = 63,
  kFirstYachtPrize = 66,
  kFirstSubmarinePrize = 69,
  kDicePrize = 72,
  kHourGlassPrize = 73,
  kSeaPrizeTypes = 74,
  // What the seasonal events are played with: eight events, four tiers each.
  kFirstSeasonToolPrize = 200,
  kLastSeasonToolPrize = 231,
};
// Any heap of gold, and the gold from the gold finger's wheel.
constexpr bool isGold(int32_t type) {
  return (type >= kGoldPrize && type <= kLastGoldPrize) || type == kSmallGoldFinger || type == kGoldFinger;
}

// The prize that is the cannon of that kind, from 7 on.
constexpr int32_t cannonPrize(int kind) {
  return kFirstCannonPrize + kind - 7;
}
int64_t goldIn(const SeaPrizes& prizes);
// The same prizes, with each count multiplied.
SeaPrizes times(int factor, SeaPrizes prizes);

// How a prize is shown, in the pop-up and wherever else prizes appear.
struct SeaPrizeLook {
  const char* picture = "";  // empty: the prize has none, and the layout's picture stays
  float scale = 1;           // of the picture, in the pop-up
  bool isCounted = true;     // false for cannons

  // A kind that doesn't exist has no picture.
  static const SeaPrizeLook& of(int32_t type);
  // The prize's name, as the player reads it.
  static std::string nameOf(int32_t type);
};
