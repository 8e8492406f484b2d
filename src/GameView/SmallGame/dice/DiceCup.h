#pragma once

#include <array>
#include <cstdint>

// Lobby requests; the answer to both is the dice that lie now.
constexpr uint16_t kRollDiceRequest = 40;
constexpr uint16_t kDiceStakeRequest = 41;
constexpr uint16_t kDiceAnswer = 60;

// Gold on one of the three ways the dice may fall.
struct DiceStake {
  static constexpr int32_t kMost = INT32_MAX / 5;  // five times the stake, the largest win, is still a number

  int32_t stake = 0;
  int32_t pick = 0;  // CGameLogic::kTie, kSmall or kBig
};
static_assert(sizeof(DiceStake) == 8);

// The cup of the monster's dice table. The dice are shaken before the player picks; now and then the monster
// shakes a winning pick away.
class DiceCup {
 public:
  using Dice = std::array<uint8_t, 2>;

  static DiceCup* share();
  static void registerFeature();

  const Dice& roll();
  const Dice& dice() const { return dice_; }
  // Settles the player's gold. The dice may be others afterwards. Does nothing with a stake that the player
  // doesn't have.
  void settle(const DiceStake& stake);

 private:
  Dice dice_{1, 1};
};
