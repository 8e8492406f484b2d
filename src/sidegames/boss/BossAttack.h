#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "sidegames/boss/BossPlan.h"

// One attack on the boss. All is decided and saved as it begins; the room then shows it, blow by blow, and
// pays at its end. When the game ends before that, the next start pays.
struct BossAttack {
  // One match of signs, and what it does.
  struct Blow {
    BossGameShootInfo match;
    int life = 0;      // the boss's life after the blow
    int64_t gold = 0;  // for the player
  };
  enum class End {
    kGoesOn,
    kWon,   // the boss is dead
    kLost,  // the boss has survived the last attack; the fight begins anew
  };

  int stake = 0;
  int attacksLeft = 0;
  std::vector<int> signs;  // see BossPlan
  std::vector<Blow> blows;
  End end = End::kGoesOn;
  int64_t prize = 0;  // gold for the boss's death
  int prestige = 0;

  // Takes the stake; the caller has to check that the player can pay it. Returns nothing when no boss is
  // alive, or when his life was tampered with while the game ran.
  static std::optional<BossAttack> begin();
  // The gold for the boss's death at that stake, without what lost fights have added to it.
  static int64_t prizeFor(int stake, int attacks);

  int64_t wonBy(size_t blows) const;  // gold from the first `blows` blows
  int64_t won() const { return wonBy(blows.size()); }
  // Pay what the blows have won, and the prize for the boss's death. A second call pays nothing.
  static void payBlows();
  static void payPrize();

 private:
  void win();
  void lose();
};
