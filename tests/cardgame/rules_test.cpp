#include <gtest/gtest.h>

#include "cardgame/Hands.h"

using namespace KVCardGame;

namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

}  // namespace

TEST(CardGameLogic, KnowsEachCombinationAndPutsWhatCountsFirst) {
  const struct {
    const char* hand;
    CARDSTYLE style;
    const char* sorted;
  } kSets[] = {
      {"", CARDSTYLE::None, ""},
      {"x", CARDSTYLE::Single, "x"},
      {"9 9", CARDSTYLE::Pair, "9 9"},
      {"x X", CARDSTYLE::Rocket, "X x"},
      {"2 X", CARDSTYLE::None, ""},
      {"2 2 2", CARDSTYLE::Triple, "2 2 2"},
      {"4 4 4 4", CARDSTYLE::Bomb, "4 4 4 4"},
      {"K 3 3 3", CARDSTYLE::TripleWithOne, "3 3 3 K"},
      {"K 3 3 3 K", CARDSTYLE::TripleWithPair, "3 3 3 K K"},
      {"3 3 3 3 K", CARDSTYLE::None, ""},
      {"10 A J K Q", CARDSTYLE::Straight, "A K Q J 10"},
      {"J Q K A 2", CARDSTYLE::None, ""},
      {"3 4 5 6 7 8 9 10 J Q K A", CARDSTYLE::Straight, "A K Q J 10 9 8 7 6 5 4 3"},
      {"3 3 4 4 5 5", CARDSTYLE::PairRun, "5 5 4 4 3 3"},
      {"K K A A 2 2", CARDSTYLE::None, ""},
      {"3 3 4 4 6 6", CARDSTYLE::None, ""},
      {"3 3 3 4 4 4", CARDSTYLE::TripleRun, "4 4 4 3 3 3"},
      {"A A A 2 2 2", CARDSTYLE::None, ""},
      {"3 3 3 4 4 4 5 5 5 6 6 6", CARDSTYLE::TripleRun, "6 6 6 5 5 5 4 4 4 3 3 3"},
      {"3 3 3 4 4 4 K K", CARDSTYLE::TripleRunWithSingles, "4 4 4 3 3 3 K K"},
      {"3 3 3 3 4 4 4 4", CARDSTYLE::TripleRunWithSingles, "4 4 4 3 3 3 4 3"},
      {"3 3 3 4 4 4 5 5 5 7 7 7", CARDSTYLE::TripleRunWithSingles, "5 5 5 4 4 4 3 3 3 7 7 7"},
      {"A A A 2 2 2 K K K Q Q Q", CARDSTYLE::TripleRunWithSingles, "A A A K K K Q Q Q 2 2 2"},
      {"3 3 3 6 6 6 7 7 7 8 8 8", CARDSTYLE::TripleRunWithSingles, "8 8 8 7 7 7 6 6 6 3 3 3"},
      {"3 3 3 4 4 4 9 9 K K", CARDSTYLE::TripleRunWithPairs, "4 4 4 3 3 3 K K 9 9"},
      {"3 3 3 4 4 4 9 9 K A", CARDSTYLE::None, ""},
      {"5 5 5 5 7 7", CARDSTYLE::None, ""},
      {"5 5 5 5 7 8", CARDSTYLE::FourWithTwo, "5 5 5 5 8 7"},
      {"5 5 5 5 x X", CARDSTYLE::FourWithTwo, "5 5 5 5 X x"},
      {"5 5 5 5 7 7 9 9", CARDSTYLE::FourWithTwoPairs, "5 5 5 5 9 9 7 7"},
      {"3 3 3 3 7 7 7 7", CARDSTYLE::None, ""},
  };
  for (const auto& set : kSets) {
    EXPECT_EQ(rules.getCardStyle(cards(set.hand)), set.style) << set.hand;
    EXPECT_EQ(names(rules.getSortByStyleCards(cards(set.hand))), set.sorted) << set.hand;
  }
}

TEST(CardGameLogic, SaysWhatBeatsWhat) {
  const struct {
    const char* previous;
    const char* played;
    bool beats;
  } kPlays[] = {
      {"", "3 3 3 K", true},
      {"", "3 4", false},
      {"", "", false},
      {"5 5 5 K", "6 6 6 3", true},
      {"6 6 6 3", "5 5 5 K", false},
      {"K", "A", true},
      {"2", "A", false},
      {"x", "X", true},
      {"K", "K", false},
      {"9 10 J Q K", "3 4 5 6 7 8", false},
      {"9 10 J Q K", "10 J Q K A", true},
      {"3 4 5 6 7 8 9 10 J Q", "4 4 4 4", true},
      {"4 4 4 4", "3 3 3 3", false},
      {"4 4 4 4", "5 5 5 5", true},
      {"4 4 4 4 7 8", "5 5 5 5", true},
      {"4 4 4 4", "5 5 5 5 7 8", false},
      {"2 2 2 2", "x X", true},
      {"x X", "2 2 2 2", false},
      {"3 3 3 4 4 4 5 5 5 7 7 7", "6 6 6 7 7 7 8 8 8 3 3 3", true},
  };
  for (const auto& play : kPlays) {
    EXPECT_EQ(rules.isCanPlayCard(cards(play.previous), cards(play.played)), play.beats)
        << play.played << " on " << play.previous;
  }
}

TEST(CardGameLogic, ValuesTheBottomCards) {
  // The three cards by their ids: suits matter here.
  const struct {
    CARDLIST bottom;
    int type, multiple;
  } kBottoms[] = {
      {{kSmallJoker, 4, kBigJoker}, 1, 3},
      {{1, 14, 27}, 2, 3},
      {{4, 17, kBigJoker}, 3, 2},
      {{4, 17, kSmallJoker}, 4, 2},
      {{2, 4, 9}, 5, 2},
      {{11, 25, 26}, 6, 2},
      {{12, 13, 27}, 0, 1},
      {{4, 17, 9}, 7, 2},
      {{4, 18, 9}, 0, 1},
  };
  for (const auto& [bottom, type, multiple] : kBottoms) {
    EXPECT_EQ(rules.getDiType(bottom), type) << names(bottom);
    EXPECT_EQ(rules.getMultiple(bottom), multiple) << names(bottom);
  }
}

TEST(CardGameLogic, OpensRoomsByGold) {
  const std::pair<int64_t, int> kGold[] = {{-1, 0},    {3199, 0},   {3200, 1},   {84999, 1},
                                           {85000, 2}, {499999, 2}, {500000, 3}, {int64_t{1} << 40, 3}};
  for (auto [gold, room] : kGold) EXPECT_EQ(rules.getLevel(gold), room) << gold;
}

TEST(CardGameLogic, NamesTheCardPictures) {
  EXPECT_EQ(rules.getSmallCardName(26), "Card_2_A_S.png");
  EXPECT_EQ(rules.getMiddleCardName(9), "Card_0_10_M.png");
  EXPECT_EQ(rules.getBigCardName(51), "Card_3_K_B.png");
  EXPECT_EQ(rules.getSmallCardName(kSmallJoker), "Card_XW_S.png");
  EXPECT_EQ(rules.getBigCardName(kBigJoker), "Card_DW_B.png");
  EXPECT_EQ(rules.getBigCardName(54), "");
}
