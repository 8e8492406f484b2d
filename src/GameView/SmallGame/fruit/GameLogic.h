#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "GameView/SmallGame/Till.h"

namespace Fruit {

constexpr int kStatistics = 303;  // in the usage counters
constexpr int kSlots = 8;
constexpr int kLamps = 24;
constexpr int kMostUnits = 99;                         // on one slot
constexpr int kRatios[] = {100, 1000, 10000, 100000};  // gold for a unit

// The units that lie on each slot. A unit costs the bet ratio in gold.
using Bets = std::array<int, kSlots>;

// What the two luck lamps may bring.
enum LuckKind : int {
  kNoLuck = 0,  // the light stopped on a fruit
  kMiss = 1,
  kThreeTens = 2,
  kFourFives = 3,
  kThreeTwenties = 4,
  kTrain = 5,  // some lamps in a row
  kGun = 6,    // some lamps anywhere
};

// The double-up: will the point be 8 to 14, or 1 to 7?
enum GUESS_TYPE : int { kNoGuess = 0, kBig = 1, kSmall = 2 };

// All that a round brings, known before the light starts to run.
struct Round {
  int lamp = 0;  // where the light stops
  LuckKind luck = kNoLuck;
  std::vector<int> lit;  // the lamps that luck lights, in their order; a train begins with its first lamp
  int64_t stake = 0;
  int64_t win = 0;
};

struct Guess {
  int point = 0;  // 1 to 14
  bool right = false;
};

// The fruit ring: 24 lamps, of which 22 belong to one of eight slots and two bring luck. A light runs round
// and stops on one, and the units on that lamp's slot win its multiple. Stakes feed four pools, and nothing
// is won that the pools can't pay: the draw then goes on to another lamp.
//
// A page calls play() when the betting is over, shows what the round brought, lets the player double the win
// or guess, and counts it out of the till. What is left there when the page closes is paid with payAll().
class GameLogic {
 public:
  static GameLogic* sharedGameLogic();

  // Charges the stake and draws; without units the light just runs.
  Round play(const Bets& bets);
  // Doubles the win in the till; the player pays as much gold for it as he has won.
  void doubleWin();
  // Doubles the win in the till, or loses it.
  Guess guess(GUESS_TYPE side);
  const Till& till() const { return till_; }

  // --- What the table shows ---

  static bool isLuckLamp(int lamp);
  // The slot that pays on a lamp; 8 on the luck lamps, -1 when there is no such lamp.
  static int getWinBetId(int lamp);
  // The lamp of the same slot that pays least; -1 on the luck lamps.
  static int getSmallWinId(int lamp);
  static int getWinMultiple(int lamp);
  // The slots of some lamps, each once and in order.
  static std::vector<int> getLuckBetIds(const std::vector<int>& lamps);
  int64_t getBetGold(const Bets& bets) const;

  // One of kRatios.
  int getBetRatio() const;
  void saveBetRatio(int ratio);
  // The last ten results, the newest first: the slot, plus 9 if its smallest lamp won; 8 for luck.
  std::array<int, 10> getHistoryWinBets() const;

  // --- The draw, step by step ---

  int getWinId() const;
  // Returns `lamp` if the pools can pay for it; otherwise draws other lamps until they can.
  int getFinalWinId(int lamp, const Bets& bets) const;
  LuckKind getLuckId() const;
  // Returns `kind`, or a miss when the luck pool can't pay.
  LuckKind getFinalLuckId(LuckKind kind, const std::vector<int>& lit, const Bets& bets) const;
  // What a lamp, or the lamps that luck has lit, pay.
  int64_t getGeneralWinGold(int lamp, const Bets& bets) const;
  int64_t getWinGold(const std::vector<int>& lit, const Bets& bets) const;
  static std::vector<int> getTrainArray(int start, int count);
  // Draws the point for a guess. When the pool can't pay `amount`, the guess is wrong.
  int getWinPoint(int64_t amount, GUESS_TYPE side) const;
  static bool getPointResult(int point, GUESS_TYPE side);
  // Stakes, and wins that were gambled away, go to the pools; the house keeps a tenth.
  void reSetBetScore(int64_t amount) const;
  // The same without a part for the house, most of it for the guesses. Nothing in the game calls this.
  void reSetCompareScore(int64_t amount) const;
  // What a lamp pays in units, and what some pay together.
  static int64_t getEveryBoxSingleGold(int lamp, const Bets& bets);
  static int64_t getGunSingleGold(const std::vector<int>& lamps, const Bets& bets);
  void setHistoryWinBets(int lamp) const;

  // --- Nothing in the game calls these (GameView/SmallGame/unused/LampsAndBets.cpp) ---

  static std::vector<int> getEveryBoxIds(int slot);  // its lamps
  static int getEveryBoxCount(int slot);
  static std::string getEffectName(int lamp);  // the sound file of a result
  // What a train pays in units, and what all lamps pay.
  static int64_t getTrainSingleGold(int start, int count, const Bets& bets);
  static int64_t getAllBoxSingleGold(const Bets& bets);
  // The slots without a bet.
  static std::vector<int> getNoBetIds(const Bets& bets);
  static int getNoBetCount(const Bets& bets);
  static int getMaxTimeCount(const Bets& bets);  // slots that take no more units
  // All lamps of the given slots.
  static std::vector<int> getAllNoBetBoxIds(const std::vector<int>& slots);
  static int getAllNoBetBoxCount(const std::vector<int>& slots);
  static int getCoveyBoxId(const std::vector<int>& lamps);  // one of the lamps, at random
  static int getFinalBoxId(const Bets& bets);               // a lamp that pays nothing
  static int getOnLineCounts();                             // how many play, for show

 private:
  // The lamps that a kind of luck lights.
  static std::vector<int> drawLit(LuckKind kind);

  Till till_{"FruitRing"};
};

}  // namespace Fruit
