#include <gtest/gtest.h>

#include <array>
#include <set>

#include "engine/base/Random.h"
#include "server/payout/CGameLogic.h"

namespace {

using Hand = std::array<uint8_t, 5>;

}  // namespace

TEST(CGameLogic, KnowsTheTypeOfEachHand) {
  CGameLogic rules;
  const struct {
    Hand hand;
    int type;
    bool isStraight, isColor;
  } kHands[] = {
      {{0x01, 0x02, 0x07, 0x03, 0x0A}, 3, false, false},  {{0x01, 0x02, 0x03, 0x04, 0x0A}, 0, false, false},
      {{0x0B, 0x1C, 0x2D, 0x3B, 0x0C}, 11, false, true},  {{0x0B, 0x0C, 0x0D, 0x0E, 0x0B}, 11, false, false},
      {{0x0B, 0x0C, 0x0D, 0x0E, 0x0F}, 12, false, false}, {{0x35, 0x13, 0x02, 0x24, 0x06}, 10, true, false},
      {{0x01, 0x02, 0x03, 0x04, 0x05}, 5, false, false},  {{0x0A, 0x1A, 0x0B, 0x0C, 0x0D}, 10, false, false},
  };
  for (const auto& hand : kHands) {
    EXPECT_EQ(rules.GetCardType(hand.hand.data(), 5), hand.type);
    EXPECT_EQ(rules.IsOrderOxCard(hand.hand.data(), 5), hand.isStraight);
    EXPECT_EQ(rules.IsColorOxCard(hand.hand.data(), 5), hand.isColor);
  }
}

TEST(CGameLogic, ComparesByTypeThenByTheHighestCard) {
  CGameLogic rules;
  const Hand kOx3 = {0x01, 0x02, 0x07, 0x03, 0x0A};
  const Hand kNothing = {0x0D, 0x1D, 0x03, 0x04, 0x05};
  const Hand kKingOfSuit3 = {0x0B, 0x1C, 0x3D, 0x3B, 0x0C};
  const Hand kKingOfSuit2 = {0x0B, 0x1C, 0x2D, 0x3B, 0x0C};
  auto beats = [&](const Hand& a, const Hand& b) {
    return rules.CompareCard(a.data(), b.data(), 5, true, true);
  };
  EXPECT_TRUE(beats(kOx3, kNothing));
  EXPECT_FALSE(beats(kNothing, kOx3));
  EXPECT_TRUE(beats(kKingOfSuit3, kKingOfSuit2));
  EXPECT_FALSE(beats(kKingOfSuit2, kKingOfSuit3));
  EXPECT_FALSE(beats(kKingOfSuit2, kKingOfSuit2));
}

TEST(CGameLogic, DealsDifferentCards) {
  CGameLogic rules;
  engine::Random::seed(1);
  for (int round = 0; round < 200; ++round) {
    std::array<uint8_t, 50> pack;
    rules.RandCardList(pack.data(), pack.size(), false);
    std::set<uint8_t> cards(pack.begin(), pack.end());
    EXPECT_EQ(cards.size(), pack.size());
    EXPECT_FALSE(cards.contains(0x3C) || cards.contains(0x3D));
    Hand hand;
    rules.RandOrderCardList(hand.data(), 5, true);
    EXPECT_TRUE(rules.IsOrderOxCard(hand.data(), 5));
    rules.RandColorCardList(hand.data(), 5, true);
    EXPECT_TRUE(rules.IsColorOxCard(hand.data(), 5));
  }
}

TEST(CGameLogic, JudgesTheDice) {
  CGameLogic rules;
  const struct {
    uint8_t dice[2];
    int type, times;
  } kThrows[] = {{{3, 4}, 0, 6}, {{1, 1}, 1, 4}, {{1, 2}, 1, 2}, {{6, 6}, 2, 4}, {{2, 6}, 2, 2}};
  for (const auto& dice : kThrows) {
    EXPECT_EQ(rules.GetDiceType(dice.dice, 2), dice.type);
    EXPECT_EQ(rules.GetDiceTimes(dice.type, dice.dice), dice.times);
  }
}
