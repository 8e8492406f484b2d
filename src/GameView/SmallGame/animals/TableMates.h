#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "GameView/SmallGame/animals/AnimalGameLogic.h"

// The others at the animal wheel: what they lay on each area, a few areas at a time. It is for show only.
class TableMates {
 public:
  // A new round: nothing lies yet.
  void start();
  // Answers the areas that they have just bet on.
  std::vector<int> bet();
  int total(int area) const { return areas_[area].total; }

 private:
  struct Area {
    int total = 0;
    int target = 0;
  };
  void shuffle();

  std::array<Area, AnimalGameLogic::kAreas> areas_{};
  std::array<int, AnimalGameLogic::kAreas> order_{};
  size_t next_ = 0;  // in that order
};
