#pragma once

#include <array>
#include <cstddef>
#include <vector>

#include "GameView/SmallGame/animals/AnimalGameLogic.h"

// The other players at the animal wheel: what they bet on each area, a few areas at a time. For show only.
class TableMates {
 public:
  // A new round: nobody has bet yet.
  void start();
  // Lets some of them bet, and returns the areas on which they did.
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
  size_t next_ = 0;  // index into order_
};
