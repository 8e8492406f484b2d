#include "GameView/SmallGame/animals/TableMates.h"

#include <numeric>
#include <utility>

#include "engine/base/Random.h"

using engine::Random;

void TableMates::start() {
  constexpr int kLeast = 300000;
  constexpr int kStep = 10000;
  constexpr int kSteps = 50;
  for (Area& area : areas_) area = {0, kLeast + kStep * Random::below(kSteps)};
  shuffle();
}

void TableMates::shuffle() {
  std::iota(order_.begin(), order_.end(), 0);
  for (int i = AnimalGameLogic::kAreas - 1; i > 0; --i) std::swap(order_[i], order_[Random::below(i + 1)]);
  next_ = 0;
}

std::vector<int> TableMates::bet() {
  constexpr int kAtOnce = 4;
  constexpr int kNoButton = AnimalGameLogic::kAreas - 1;
  if (next_ == order_.size()) shuffle();
  std::vector<int> chosen;
  for (int i = 0; i < kAtOnce; ++i) {
    int number = order_[next_++];
    Area& area = areas_[number];
    if (number == kNoButton || area.total >= area.target) continue;
    area.total += area.target * 15 / 100 + Random::below((area.target - area.total) * 15 / 100);
    chosen.push_back(number);
  }
  return chosen;
}
