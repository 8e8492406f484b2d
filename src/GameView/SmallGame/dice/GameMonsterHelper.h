#pragma once

#include <array>
#include <cstdint>

#include "core/saved/StateFile.h"

// The results of the last ten throws at the dice table, which shows them in a row.
class GameMonsterHelper {
 public:
  enum Outcome : int32_t { kSmall = 1, kTie = 2, kBig = 3 };
  using Outcomes = std::array<int32_t, 10>;  // the newest first

  static GameMonsterHelper* share();

  void SetResult(Outcome outcome);
  const Outcomes& GetResult() const { return iResult; }

 private:
  GameMonsterHelper();

  Outcomes iResult{};
  StateFile file_;
};
