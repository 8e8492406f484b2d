#pragma once

#include <array>
#include <cstdint>

#include "GameView/SmallGame/Till.h"

// The slot machine: three reels of seven signs, and bets of 1000, 10000 or 100000. Each bet has a pool that
// pays its wins; that of the largest bet is the jackpot pool, which helps the others out while it is full.
// All bets feed all pools.
//
// A page calls play() when the lever is pulled, runs the reels to the signs that it returns, and then pays
// the win out of the till.
class SlotsGameLogic {
 public:
  static constexpr int kStatistics = 312;  // in the usage counters
  static constexpr int kReels = 3;
  static constexpr int kSigns = 7;
  static constexpr int kSmallWinSign = 6;  // one of it gives back half the bet, two double it
  static constexpr int kJackpotTypes = 3;  // the first win types pay a share of the jackpot
  static constexpr int kNothing = 9;       // the win type of a spin that pays nothing

  struct Spin {
    int type = kNothing;  // 0 to 2 shares of the jackpot, 3 to 6 three equal signs, 7 and 8 small wins
    int64_t win = 0;
    std::array<int, kReels> stops{};  // the sign that each reel ends on
  };

  static SlotsGameLogic* share();

  Spin play(int bet);
  // Whether that bet can get that type of win now: an empty pool pays nothing.
  bool canWin(int type, int bet) const;
  const Till& till() const { return till_; }

  // Pool 0 is for bets of 1000, 1 for 10000, 2 the jackpot.
  int getLibraryScore(int pool) const;

 private:
  SlotsGameLogic();

  // Fills empty pools up to their floors.
  void load();
  // Sets type and win.
  void getWinType(int bet, Spin& spin) const;
  void setLibraryScore(int bet, const Spin& spin) const;
  static std::array<int, kReels> getWinResult(int type);

  Till till_{"Slots"};
};
