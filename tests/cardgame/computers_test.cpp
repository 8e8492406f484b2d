#include <gtest/gtest.h>

#include "CardHands.h"
#include "engine/base/Random.h"

using Player = CardHands::Player;

TEST(ComputerPlayers, PlayWellAndByTheRules) {
  engine::Random::seed(7);
  CardHands among;
  among.play(600, Player::Computer, Player::Computer);
  EXPECT_GT(among.landlordWins(), 54);
  EXPECT_LT(among.landlordWins(), 69);
  EXPECT_LT(among.wastedBombs(), 8);
  CardHands farmers;
  farmers.play(200, Player::Random, Player::Computer);
  EXPECT_LT(farmers.landlordWins(), 7);
  CardHands landlord;
  landlord.play(200, Player::Computer, Player::Random);
  EXPECT_GT(landlord.landlordWins(), 93);
  for (const CardHands& hands : {among, farmers, landlord}) {
    EXPECT_EQ(hands.illegalPlays_, 0);
    EXPECT_EQ(hands.stalledHands_, 0);
  }
}
