#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "GameView/SmallGame/Till.h"

// What the wheel may stop on; 0 to 10 are also the areas that one bets on. All birds and all beasts are areas
// only, and the shark area pays both sharks.
enum animalWinType : int {
  kEagle,
  kPeacock,
  kPigeon,
  kSwallow,
  kAllBirds,
  kLion,
  kPanda,
  kMonkey,
  kRabbit,
  kAllBeasts,
  kSilverShark,
  kGoldShark,
  kPayAll,
  kTakeAll,
  kAnimalTypes,
};

// The animal wheel: a light runs round 28 lamps with birds, beasts and sharks. Four pools pay the wins, and a
// result that they can't pay is drawn again.
//
// A page lays stakes with betByAnimalID(), calls play() when the betting is over, lets the light stop on the
// lamp that it returns, and counts the win out of the till. The stakes stay until updateScoreInfo().
class AnimalGameLogic {
 public:
  static constexpr int kStatistics = 313;  // in the usage counters
  static constexpr int kAreas = 12;        // the last has no button
  static constexpr int kRecords = 6;

  struct Round {
    animalWinType type = kTakeAll;
    int lamp = 0;  // 0 to 27
    int64_t stake = 0;
    int64_t win = 0;  // what the player gets: the house keeps 5 % of it
  };

  static AnimalGameLogic* share();

  bool getCanBetByAnimalID(int area, int64_t amount) const;
  void betByAnimalID(int area, int64_t amount);
  const std::array<int64_t, kAreas>& getBetInfo() const { return stakes_; }
  int64_t getBetScore() const;
  // Clears the stakes.
  void updateScoreInfo() { stakes_.fill(0); }

  Round play();
  const Till& till() const { return till_; }

  // The last results, the newest first.
  const std::array<animalWinType, kRecords>& getWinRecord() const { return record_; }
  // Adds a random result, as if others had played before the page opened.
  void updateWinRecord();

  // What a result pays for the stakes, before the house's part.
  int64_t getWinScoreByWinType(animalWinType type) const;
  int getLibraryScore(int pool) const;

 private:
  AnimalGameLogic();
  void load();
  void save() const;

  // A result, and the pool that pays it.
  struct Draw {
    animalWinType type;
    int pool;
  };
  Draw getWinType();
  // Lets a small stake on the sharks win, once, if a pool can pay for it. Returns whether it wins now.
  bool giveShark();
  void setLibraryScore(int pool, int64_t win) const;
  void addRecord(animalWinType type);

  std::array<int64_t, kAreas> stakes_{};
  std::array<animalWinType, kRecords> record_{};
  Till till_{"AnimalWheel"};
};
