#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "cardgame/Hands.h"
#include "cardgame/table/CardTable.h"

using namespace KVCardGame;
using Bidding = CardTable::Bidding;
using Spring = CardTable::Spring;
using State = CardTable::State;
constexpr int kUser = CardTable::kUser;
constexpr int kRight = CardTable::kRight;
constexpr int kLeft = CardTable::kLeft;

namespace {

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

// Picks the cards of these names out of `from`. Names that it lacks are left out.
CARDLIST pick(CARDLIST from, const std::string& wanted) {
  CARDLIST picked;
  for (int id : cards(wanted)) {
    auto card = std::find_if(from.begin(), from.end(),
                             [id](int other) { return rules.getCardGrade(other) == rules.getCardGrade(id); });
    if (card == from.end()) continue;
    picked.push_back(*card);
    from.erase(card);
  }
  return picked;
}

// A deck that deals these cards to the three seats and the bottom, filled up with others.
CARDLIST deckWith(const std::array<std::string, 4>& hands) {
  CARDLIST left;
  for (int id = 0; id < kDeckSize; ++id) left.push_back(id);
  CARDLIST deck(kDeckSize, -1);
  for (int hand = 0; hand < 4; ++hand) {
    CARDLIST picked = pick(left, hands[hand]);
    std::copy(picked.begin(), picked.end(), deck.begin() + hand * 17);
    left = rules.getRemainCards(left, picked);
  }
  for (int& card : deck) {
    if (card != -1) continue;
    card = left.back();
    left.pop_back();
  }
  return deck;
}

// Deals, lets nobody but `landlord` bid, and begins the play.
void start(CardTable& table, const CARDLIST& deck, int landlord, int points) {
  table.newHand();
  ASSERT_TRUE(table.deal(deck));
  table.startBidding();
  while (table.bidding() == Bidding::GoesOn) table.bid(table.turn(), table.turn() == landlord ? points : 0);
  table.chooseLandlord();
  table.giveBottomCards();
  table.startPlay();
}

// One play after another, "" for a pass.
void play(CardTable& table, const std::vector<std::string>& plays) {
  for (const std::string& names : plays) {
    int seat = table.turn();
    if (names.empty()) {
      ASSERT_TRUE(table.pass(seat));
    } else {
      ASSERT_TRUE(table.play(seat, pick(table.hand(seat), names))) << names << " of seat " << seat;
    }
  }
}

// kPairRun plays all but one card of kStrong at once. The bottom cards don't raise the stakes.
const std::string kStrong = "4 4 5 5 6 6 7 7 8 8 9 9 10 10 J J Q";
const std::string kPairRun = "4 4 5 5 6 6 7 7 8 8 9 9 10 10 J J";
const std::string kBottom = "K A 3";
const CARDLIST kUserIsStrong = deckWith({kStrong, "3 3 K K", "3 K A", kBottom});
const CARDLIST kRightIsStrong = deckWith({"3 3 K K", kStrong, "3 K A", kBottom});
const CARDLIST kUserHasBomb = deckWith({"3 4 5 6 7 8 9 10 J Q K A 2 2 2 2 9", "8", "", "7 K 9"});

}  // namespace

TEST(CardTable, ABidExceedsTheHighestOrIsAPass) {
  const struct {
    std::vector<int> wishes;
    Bidding end;
    std::vector<int> counted;
  } kRounds[] = {
      {{1, 2, 2}, Bidding::Decided, {1, 2, 0}},
      {{0, 0, 0}, Bidding::Redeal, {0, 0, 0}},
      {{0, 3}, Bidding::Decided, {0, 3}},
  };
  for (const auto& round : kRounds) {
    CardTable table(1, 5000);
    table.deal();
    table.startBidding();
    std::vector<int> counted;
    for (int wish : round.wishes) {
      EXPECT_EQ(table.bidding(), Bidding::GoesOn);
      counted.push_back(table.bid(table.turn(), wish));
    }
    EXPECT_EQ(counted, round.counted);
    EXPECT_EQ(table.bidding(), round.end);
  }
}

TEST(CardTable, AComputerPlayerBidsWhenTheUserPasses) {
  // The best cards lie with the user and at the bottom.
  const CARDLIST kNobodyElseWants =
      deckWith({"2 2 2 2 A A A A K K K K x", "3 5 7 9 J Q", "3 5 7 9 J Q", "X"});
  CardTable table(1, 5000);
  ASSERT_TRUE(table.deal(kNobodyElseWants));
  table.startBidding();
  std::vector<int> computers;
  while (table.bidding() == Bidding::GoesOn) {
    if (table.turn() == kUser) {
      table.bid(kUser, 0);
    } else {
      computers.push_back(table.computerBid());
    }
  }
  EXPECT_EQ(computers, (std::vector{1, 0}));
}

TEST(CardTable, PaysAndTakesWhatTheHandIsWorth) {
  const struct {
    const char* what;
    int room;
    int64_t gold;
    CARDLIST deck;
    int landlord, bid;
    std::vector<std::string> plays;
    Spring spring;
    int64_t multiple, change;
  } kHands[] = {
      {"the landlord wins with a bomb",
       1,
       5000,
       kUserHasBomb,
       kUser,
       2,
       {"3 4 5 6 7 8 9 10 J Q K A", "", "", "2 2 2 2", "", "", "7", "8", "", "K", "", "", "9 9"},
       Spring::None,
       4,
       1580},
      {"nobody else has played",
       1,
       5000,
       kUserHasBomb,
       kUser,
       2,
       {"3 4 5 6 7 8 9 10 J Q K A", "", "", "2 2 2 2", "", "", "7", "", "", "K", "", "", "9 9"},
       Spring::Landlord,
       8,
       3180},
      {"the landlord loses",
       2,
       1 << 20,
       kRightIsStrong,
       kUser,
       2,
       {"3", "", "", "3", "Q", "", "", kPairRun},
       Spring::None,
       2,
       -8200},
      {"he has too little gold",
       2,
       5000,
       kRightIsStrong,
       kUser,
       2,
       {"3", "", "", "3", "Q", "", "", kPairRun},
       Spring::None,
       2,
       -5000},
      {"he has played once",
       2,
       1 << 20,
       kRightIsStrong,
       kUser,
       2,
       {"3", "Q", "", "", kPairRun},
       Spring::Farmers,
       4,
       -16200},
      {"a farmer wins, with more gold than 32 bits hold",
       3,
       int64_t{1} << 40,
       kUserIsStrong,
       kRight,
       3,
       {"3", "", "", "3", "", "Q", "", "", kPairRun},
       Spring::None,
       3,
       29000},
      {"a farmer loses",
       3,
       int64_t{1} << 40,
       kRightIsStrong,
       kRight,
       3,
       {"Q", "K", "", "A", "", "", "K", "", "", "3", "", "", kPairRun},
       Spring::None,
       3,
       -31000},
  };
  for (const auto& hand : kHands) {
    SCOPED_TRACE(hand.what);
    CardTable table(hand.room, hand.gold);
    start(table, hand.deck, hand.landlord, hand.bid);
    EXPECT_EQ(table.owed(), 0);
    play(table, hand.plays);
    EXPECT_EQ(table.state(), State::HandOver);
    EXPECT_EQ(table.spring(), hand.spring);
    EXPECT_EQ(table.multiple(), hand.multiple);
    EXPECT_EQ(table.owed(), hand.change);
    EXPECT_EQ(table.settle(), hand.change);
    EXPECT_EQ(table.gold(), hand.gold + hand.change);
    EXPECT_EQ(table.settle(), 0) << "the result is paid once";
    EXPECT_EQ(table.leave(), 0);
  }
}

TEST(CardTable, LeavingCostsMoreAndMore) {
  CardTable table(2, 100000);
  EXPECT_EQ(table.leaveCost(), 0);
  table.deal(kUserHasBomb);
  EXPECT_EQ(table.leaveCost(), 6200);
  start(table, kUserHasBomb, kUser, 3);
  EXPECT_EQ(table.leaveCost(), 12200);
  play(table, {"2 2 2 2"});
  EXPECT_EQ(table.leave(), -24200);
  EXPECT_EQ(table.leave(), 0);
  EXPECT_EQ(table.gold(), 100000 - 24200);
}

TEST(CardTable, WhoLeavesAFinishedHandIsPaid) {
  CardTable table(3, 100000);
  start(table, kUserIsStrong, kRight, 1);
  play(table, {"3", "", "", "3", "", "Q", "", ""});
  play(table, {kPairRun});
  EXPECT_EQ(table.leaveCost(), 0);
  EXPECT_EQ(table.leave(), 9000);
}

TEST(CardTable, SoldGoldIsNeverMoreThanTheUserHas) {
  CardTable table(1, 1000);
  table.purchased(5000, int64_t{1} << 40);
  EXPECT_EQ(table.gold(), 6000);
  table.purchased(5000, 7000);
  EXPECT_EQ(table.gold(), 7000);
  EXPECT_TRUE(table.canGoOn());
}

TEST(CardTable, NobodyActsOutOfTurnOrAgainstTheRules) {
  CardTable table(1, 5000);
  start(table, kUserHasBomb, kUser, 1);
  CARDLIST three = pick(table.hand(kUser), "3");
  EXPECT_FALSE(table.pass(kUser)) << "whoever leads must play";
  EXPECT_FALSE(table.play(kRight, pick(table.hand(kRight), "8")));
  EXPECT_FALSE(table.play(kUser, {three[0], three[0]}));
  EXPECT_FALSE(table.play(kUser, pick(table.hand(kRight), "8")));
  EXPECT_TRUE(table.play(kUser, three));
  EXPECT_FALSE(table.play(kUser, pick(table.hand(kUser), "4")));
  EXPECT_FALSE(table.pass(kUser));
  EXPECT_EQ(table.turn(), kRight);
}

TEST(CardTable, CountsTheCardsThatTheUserHasNotSeen) {
  CardTable table(1, 5000);
  start(table, kUserHasBomb, kUser, 1);
  auto unseen = [&table](const char* name) {
    return table.cardCounter()[kGradeBigJoker - rules.getCardGrade(cards(name)[0])];
  };
  EXPECT_EQ(unseen("X"), 1);
  EXPECT_EQ(unseen("2"), 0);
  EXPECT_EQ(unseen("9"), 1) << "the user has seen the nine at the bottom";
  play(table, {"7", "8"});
  EXPECT_EQ(unseen("7"), 2);
  EXPECT_EQ(unseen("8"), 2);
}
