#pragma once

#include <array>
#include <cstdint>

// Asks for a new throw.
struct RollDice {
  static constexpr uint16_t kRequest = 40;
  int32_t again = 0;  // 1 = the player plays another round
};

// Gold on one of the three ways the dice may fall.
struct DiceStake {
  static constexpr uint16_t kRequest = 41;
  static constexpr int32_t kMost = INT32_MAX / 5;  // so that the largest win, five times the stake, fits

  int32_t stake = 0;
  int32_t pick = 0;  // CGameLogic::kTie, kSmall or kBig
};
static_assert(sizeof(DiceStake) == 8);

// The cup of the monster's dice table. The dice are shaken before the player picks; now and then the monster
// shakes a winning pick away.
class DiceCup {
 public:
  static constexpr int kStatistics = 305;  // in the usage counters
  using Dice = std::array<uint8_t, 2>;

  static DiceCup* share();
  static void registerFeature();

  const Dice& roll();
  const Dice& dice() const { return dice_; }
  // Settles the player's gold. The dice may have changed afterwards. Does nothing with a stake that the
  // player doesn't have.
  void settle(const DiceStake& stake);

 private:
  Dice dice_{1, 1};
};

// The answer to both requests: how the dice lie now.
struct DiceAnswer {
  static constexpr uint16_t kAnswer = 60;
  DiceCup::Dice dice{};
};
