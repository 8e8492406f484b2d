#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "GameView/SmallGame/Till.h"

namespace KVSuperCarGame {

constexpr int kSigns = 8;
constexpr int kLamps = 20;
constexpr int kRecords = 20;
constexpr int kChips[] = {100, 1000, 10000, 100000};  // gold

// Gold on each sign.
using Stakes = std::array<int64_t, kSigns>;

// The super car: a car drives round a track of 20 lamps, and the sign on which it stops wins. Signs 0 to 3
// stand on four lamps each and pay 5 times the stake, signs 4 to 7 on one and pay 20 times. Three pools pay
// the wins; when none can, the car drives on.
//
// A page calls play() when the betting is over, lets the car stop on the lamp that it returns, and counts the
// win out of the till.
class SuperCarGameLogic {
 public:
  static constexpr int kStatistics = 308;  // in the usage counters
  struct Round {
    int sign = 0;
    int lamp = 0;
    int64_t stake = 0;
    int64_t win = 0;  // what the player gets: the house keeps 2.5 % of it
  };

  static SuperCarGameLogic* sharedSuperCarGameLogic();

  Round play(const Stakes& stakes);
  const Till& till() const { return till_; }

  // --- What the table shows ---

  // A lamp of the sign; -1 when there is no such sign.
  int getWinIndex(int sign) const;
  int getBoxIndex(int sign) const { return getWinIndex(sign); }  // nothing in the game calls this
  // The sign on a lamp; -1 when there is no such lamp.
  static int getBetIndex(int lamp);
  static std::string getSignImgName(int lamp, bool unlit);
  static std::string getRecordImgName(int sign);

  // A random lamp.
  static int getBoxId();

  // The chip chosen last: 100, 1000, 10000 or 100000.
  int getRatio() const;
  void saveRatio(int ratio);
  // 1 to 4 for the four chips, 0 for anything else.
  static int getRatioLevel(int ratio);
  // The last results, the newest first.
  std::array<int, kRecords> getRecordWinBets() const;
  void setRecordWinBets(int sign) const;

  // What all players have staked by now: never less than before, nor than the player's own.
  Stakes getTotalBet(const Stakes& own, const Stakes& previous) const;
  int getPersonNumber() const;
  // The hour, 0 to 23.
  static int getSystemTime();

  // --- The draw, step by step ---

  // The sign on which the car stops. With stakes, it is drawn again while the pools can't pay the win.
  int getResultId() const;
  int getResultId(const Stakes& stakes) const;
  static int64_t getWinScore(const Stakes& stakes, int sign);
  static int64_t getFactWinScore(int64_t win) { return win * 975 / 1000; }
  static int64_t getBetScore(const Stakes& stakes);
  void addAllScorePool(const Stakes& stakes) const;
  // The pools for wins of 5 times the stake, for those of 20 times, and for what these two can't pay.
  static int getScorePool_5();
  static int getScorePool_20();
  static int getScorePool_Big();

 private:
  Till till_{"SuperCar"};
};

}  // namespace KVSuperCarGame
