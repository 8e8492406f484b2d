#include <gmock/gmock.h>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/fruit/GameLogic.h"
#include "progression/LonePlayer.h"

using engine::KeyValueStore;
using Fruit::Bets;
using Fruit::GameLogic;

namespace {

struct FruitRing : Guest {
  GameLogic* ring = GameLogic::sharedGameLogic();

  static std::vector<int> pools() {
    return {stored("SmallScore"), stored("BigScore"), stored("CompareScore"), stored("LuckScore")};
  }
};

}  // namespace

TEST_F(FruitRing, PaysWhatTheLitLampsShow) {
  ring->saveBetRatio(100000);
  const Bets kBets = {1, 2, 3, 4, 5, 6, 7, 99};
  int seen[Fruit::kGun + 1] = {};
  for (int i = 0; i < 3000; ++i) {
    int64_t before = gold();
    Fruit::Round round = ring->play(kBets);
    EXPECT_EQ(round.stake, 127 * 100000);
    EXPECT_EQ(gold(), before - round.stake);

    std::vector<int> lamps = round.luck ? round.lit : std::vector{round.lamp};
    int64_t win = 0;
    for (int lamp : lamps) {
      if (!GameLogic::isLuckLamp(lamp))
        win += int64_t{100000} * kBets[GameLogic::getWinBetId(lamp)] * GameLogic::getWinMultiple(lamp);
    }
    EXPECT_EQ(round.win, win);
    EXPECT_EQ(round.luck != Fruit::kNoLuck, GameLogic::isLuckLamp(round.lamp));
    ring->till().pay(win / 3);
    ring->till().payAll();
    EXPECT_EQ(gold(), before - round.stake + win);
    ++seen[round.luck];
  }
  EXPECT_THAT(seen, testing::Each(testing::Gt(0)));
}

TEST_F(FruitRing, FeedsItsPoolsFromEachStake) {
  ring->reSetBetScore(1000);
  EXPECT_THAT(pools(), testing::ElementsAre(1350, 100400, 1020, 10130));
  ring->reSetBetScore(5);
  EXPECT_THAT(pools(), testing::ElementsAre(1351, 100402, 1020, 10130));
  for (int i = 0; i < 3; ++i) ring->reSetBetScore(int64_t{1} << 40);
  EXPECT_EQ(stored("BigScore"), INT32_MAX);
}

TEST_F(FruitRing, DrawsAgainWhatItCannotPay) {
  const Bets kBets = {99, 99, 99, 99, 99, 99, 99, 99};
  store("SmallScore", 999);
  store("BigScore", 99999);
  for (int i = 0; i < 50; ++i) {
    int lamp = ring->getFinalWinId(3, kBets);
    EXPECT_TRUE(GameLogic::isLuckLamp(lamp) || stored("BigScore") < 99999);
  }
  // A lamp on which nobody has bet costs nothing.
  store("BigScore", 99999);
  EXPECT_EQ(ring->getFinalWinId(3, {1}), 3);
  store("BigScore", 495000);
  EXPECT_EQ(ring->getFinalWinId(3, kBets), 3);
  EXPECT_EQ(stored("BigScore"), 0);
  // A lucky result that can't be paid becomes a miss.
  store("LuckScore", 10000);
  EXPECT_EQ(ring->getFinalLuckId(Fruit::kFourFives, {4, 10, 16, 22}, {6}), Fruit::kMiss);
  EXPECT_EQ(ring->getFinalLuckId(Fruit::kFourFives, {4, 10, 16, 22}, {5}), Fruit::kFourFives);
  EXPECT_EQ(stored("LuckScore"), 0);
}

TEST_F(FruitRing, DoublesOrTakesTheWin) {
  ring->till().owe(3000000000);
  ring->doubleWin();
  EXPECT_EQ(gold(), kGold - 3000000000);
  EXPECT_EQ(ring->till().owed(), 6000000000);

  int right = 0;
  for (int i = 0; i < 100; ++i) {
    ring->till().owe(500);
    store("CompareScore", i % 2 ? 1000 : 999);
    int small = stored("SmallScore");
    auto [point, won] = ring->guess(Fruit::kSmall);
    EXPECT_EQ(won, point >= 1 && point <= 7);
    EXPECT_EQ(ring->till().owed(), won ? 1000 : 0);
    if (won) {
      ++right;
      EXPECT_EQ(i % 2, 1) << "paid from a pool below its floor";
      EXPECT_EQ(stored("CompareScore"), 500);
    } else if (i > 0) {
      EXPECT_EQ(stored("SmallScore"), small + 175);
    }
  }
  EXPECT_NEAR(right, 25, 15);
}

TEST_F(FruitRing, RemembersTenResultsAndDistrustsWhatIsNone) {
  KeyValueStore::setText("HistoryWinBets", "3,99,-1,x,,16");
  EXPECT_THAT(ring->getHistoryWinBets(), testing::Each(testing::AllOf(testing::Ge(0), testing::Le(16))));
  EXPECT_EQ(ring->getHistoryWinBets()[5], 16);
  for (int lamp : {2, 3, 21}) ring->setHistoryWinBets(lamp);
  auto history = ring->getHistoryWinBets();
  EXPECT_THAT(std::vector(history.begin(), history.begin() + 4), testing::ElementsAre(8, 7, 16, 3));
  ring->saveBetRatio(-100);
  EXPECT_EQ(ring->getBetRatio(), 100);
}

// The next start of the game pays what the table still owed.
TEST_F(LonePlayer, GetsAWinThatAKillHasInterrupted) {
  earlier([] {
    auto* server = FishSpace::FishesManageServer::share(true);
    server->UpdateServerScore(5000000000, false);
    Fruit::Round round;
    while (round.win < 1000) round = GameLogic::sharedGameLogic()->play({9, 9, 9, 9, 9, 9, 9, 9});
    GameLogic::sharedGameLogic()->till().pay(300);
    KeyValueStore::setText("due", std::to_string(server->getRealScore() + round.win - 300));
  });
  EXPECT_EQ(std::to_string(FishSpace::FishesManageServer::share(true)->getRealScore()),
            KeyValueStore::text("due"));
}

TEST(FruitTrain, RunsBackwardsFromItsStart) {
  EXPECT_THAT(GameLogic::getTrainArray(1, 4), testing::ElementsAre(1, 0, 23, 22));
  EXPECT_THAT(GameLogic::getLuckBetIds({22, 21, 4, 0}), testing::ElementsAre(0, 1, 8));
}
