#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "sidegames/boss/BossPlan.h"

// One attack on the boss. All is decided and saved as it begins; the room then shows it, blow by blow, and
// pays at its end. When the game ends before that, the next start pays.
struct BossAttack {
  // One match, and what it does.
  struct Blow {
    BossGameShootInfo match;
    int life = 0;      // of the boss, afterwards
    int64_t gold = 0;  // for the player
  };
  enum class End {
    kGoesOn,
    kWon,   // the boss is dead
    kLost,  // that was the last attack, and he lives: it all begins anew
  };

  int stake = 0;
  int attacksLeft = 0;
  std::vector<int> signs;  // see BossPlan
  std::vector<Blow> blows;
  End end = End::kGoesOn;
  int64_t prize = 0;  // gold for his death
  int prestige = 0;

  // Takes the stake; the caller has looked whether the player has it. Nothing when there is no boss alive, or
  // when he was changed from outside.
  static std::optional<BossAttack> begin();
  // What the boss's death brings with that stake, without the consolation for earlier ones.
  static int64_t prizeFor(int stake, int attacks);

  int64_t wonBy(size_t blows) const;  // the first ones
  int64_t won() const { return wonBy(blows.size()); }
  // To the player's gold: what the blows have won, and what the boss's death brings.
  static void payBlows();
  static void payPrize();

 private:
  void win();
  void lose();
};
