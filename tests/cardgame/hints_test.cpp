#include <gtest/gtest.h>

#include "cardgame/Hands.h"
#include "engine/base/Random.h"

using namespace KVCardGame;

namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

std::string groups(const CARDGROUPS& found) {
  std::string text;
  for (const CARDLIST& group : found.groups) text += (text.empty() ? "" : ", ") + names(group);
  return text;
}

}  // namespace

TEST(Hints, ComeInTheOrderInWhichTheyBreakTheHand) {
  const struct {
    const char* previous;
    const char* hand;
    const char* all;
    const char* best;
  } kHands[] = {
      {"9", "4 7 7 10 10 10 Q X", "Q, X, 10", "Q"},
      {"9", "10 10 J J J J x X", "J, 10, x, X, J J J J, X x", "10"},
      {"x X", "3 3 3 3", "", ""},
      {"K", "4 5 6 7 9", "", ""},
      {"8 8", "9 9 9 J J 10 10 10 10", "J J, 10 10, 9 9, 10 10 10 10", "J J"},
      {"5 5 5 K", "3 7 7 7 8 8 8", "7 7 7 3, 8 8 8 3", "7 7 7 3"},
      {"5 5 5 K K", "3 7 7 7 8 8 8", "7 7 7 8 8, 8 8 8 7 7", "7 7 7 8 8"},
      {"5 5 5", "7 7 7 7", "7 7 7, 7 7 7 7", "7 7 7 7"},
      {"3 4 5 6 7", "4 5 6 7 8 9 9 10 J Q", "8 7 6 5 4, 9 8 7 6 5, 10 9 8 7 6, J 10 9 8 7, Q J 10 9 8",
       "8 7 6 5 4"},
      {"3 3 3 4 4 4 9 10", "5 5 5 6 6 6 7 8 9 J", "6 6 6 5 5 5 7 8", "6 6 6 5 5 5 7 8"},
      {"4 4 4 4", "3 3 3 3 5 5 5 5 x X", "5 5 5 5, X x", "5 5 5 5"},
      {"4 4 4 4 7 8", "5 5 5 5 9 J K", "5 5 5 5 9 J, 5 5 5 5", "5 5 5 5 9 J"},
  };
  for (const auto& [previous, hand, all, best] : kHands) {
    SCOPED_TRACE(std::string(hand) + " on " + previous);
    EXPECT_EQ(groups(rules.PromptAllOutCard(cards(hand), cards(previous))), all);
    EXPECT_EQ(groups(rules.PromptBestOutCard(cards(hand), cards(previous))), best);
  }
}

TEST(Hints, LeadForAnAbsentPlayer) {
  const struct {
    const char* hand;
    const char* lead;
  } kHands[] = {
      {"", ""},
      {"4 5 6 7 8 x X", "8 7 6 5 4"},
      {"3 3 3 3 7 7 7 7", "3 3 3 3"},
      {"3 3 3 3 5 7 9 9", "5"},
      {"4 4 4 4 6 6 6 6 5 7", "4 4 4 4 7 5"},
      {"4 4 4 5 5 5 6 9 K K K K", "5 5 5 4 4 4 9 6"},
      {"4 4 4 6 6 8 9 J", "4 4 4 8"},
      {"4 4 4 6 6 8 8 J J J", "4 4 4 6 6"},
      {"3 3 4 4 5 5 7 7 9", "5 5 4 4 3 3"},
      {"3 3 4 4 5 7 7 9", "3 3"},
      {"3 4 5 6 7 9 9 K", "7 6 5 4 3"},
      {"3 4 5 6 6 7 9 K", "3"},
  };
  for (const auto& [hand, lead] : kHands) EXPECT_EQ(groups(rules.DepositOutCard(cards(hand))), lead) << hand;
}

TEST(Hints, AFingerPicksUpARun) {
  const std::pair<const char*, const char*> kSelections[] = {
      {"3 4 5 6 7 7", "7 6 5 4 3"},
      {"3 3 4 4 5 5 9", "5 5 4 4 3 3"},
      {"8 8 8 9 9 9 J", "9 9 9 8 8 8"},
      {"4 5 6 7", ""},
      {"4 5 6 7 9 J", ""},
  };
  for (const auto& [selected, run] : kSelections) {
    EXPECT_EQ(groups(rules.PromptSelectLineCard(cards(selected))), run) << selected;
  }
}

TEST(Hints, EverythingTheySayCanBePlayed) {
  engine::Random::seed(3);
  CARDLIST deck;
  for (int id = 0; id < kDeckSize; ++id) deck.push_back(id);
  for (int round = 0; round < 300; ++round) {
    for (int& card : deck) std::swap(card, deck[engine::Random::below(kDeckSize)]);
    CARDLIST hand(deck.begin(), deck.begin() + 20);
    // The other hand leads with all its cards, one play after another, and `hand` has to beat each.
    CARDLIST other(deck.begin() + 20, deck.begin() + 40);
    while (!other.empty()) {
      CARDLIST lead = rules.DepositOutCard(other).pCards();
      ASSERT_TRUE(rules.isCanPlayCard({}, lead)) << names(lead);
      CARDGROUPS hints = rules.PromptAllOutCard(hand, lead);
      for (const CARDLIST& hint : hints.groups) {
        EXPECT_TRUE(rules.isCanPlayCard(lead, hint)) << names(hint) << " on " << names(lead);
        EXPECT_TRUE(rules.getRemainCards(hint, hand).empty());
      }
      EXPECT_EQ(rules.PromptBestOutCard(hand, lead).bFound(), hints.bFound())
          << names(hand) << " on " << names(lead);
      other = rules.getRemainCards(other, lead);
    }
  }
}

TEST(Voices, CallOutBidsAndPlays) {
  EXPECT_EQ(rules.getCallSoundId(true, 2), 950);
  EXPECT_EQ(rules.getPlaySoundId(false, CARDSTYLE::Single, 17, false), 921);
  EXPECT_EQ(rules.getPlaySoundId(true, CARDSTYLE::Pair, 3, false), 970);
  EXPECT_EQ(rules.getPlaySoundId(false, CARDSTYLE::FourWithTwoPairs, 9, false), 939);
  EXPECT_EQ(rules.getPlaySoundId(false, CARDSTYLE::TripleRunWithSingles, 9, false), 944);
}
