#include <gmock/gmock.h>

#include <algorithm>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/slots/SlotsGameLayer.h"
#include "GameView/SmallGame/slots/SlotsGameLogic.h"
#include "support/Stage.h"

namespace {

struct Slots : Guest {
  SlotsGameLogic* machine = SlotsGameLogic::share();
};

}  // namespace

TEST_F(Slots, ShowsOnTheReelsWhatItPays) {
  constexpr double kTimesBet[] = {0, 0, 0, 100, 45, 20, 10, 2, 0.5, 0};
  int seen[10] = {};
  for (int i = 0; i < 30000; ++i) {
    constexpr int kBets[] = {1000, 10000, 100000};
    int bet = kBets[i % 3];
    if (machine->getLibraryScore(2) < 1000000) store("LibraryScore2", 2000000);
    int jackpot = machine->getLibraryScore(2);
    int64_t before = gold();
    SlotsGameLogic::Spin spin = machine->play(bet);
    EXPECT_EQ(gold(), before - bet);
    machine->till().payAll();
    EXPECT_EQ(gold(), before - bet + spin.win);
    ++seen[spin.type];

    auto sixes = std::count(spin.stops.begin(), spin.stops.end(), SlotsGameLogic::kSmallWinSign);
    if (spin.type < 7) {
      EXPECT_THAT(spin.stops, testing::Each(spin.type));
    } else {
      EXPECT_EQ(sixes, 9 - spin.type);
      EXPECT_FALSE(spin.stops[0] == spin.stops[1] && spin.stops[1] == spin.stops[2]);
    }
    if (spin.type >= 3) {
      EXPECT_EQ(spin.win, static_cast<int64_t>(bet * kTimesBet[spin.type]));
    } else {
      constexpr double kShares[] = {0.5, 0.4, 0.3};
      EXPECT_EQ(bet, 100000);
      EXPECT_GE(jackpot, 1000000);
      EXPECT_NEAR(spin.win, jackpot * kShares[spin.type], 1);
    }
  }
  EXPECT_THAT(seen, testing::Each(testing::Gt(0)));
}

TEST_F(Slots, FeedsAllPoolsFromEachBet) {
  int before[] = {20000, 100000, 1000000};
  while (machine->play(1000).win != 0) {
    for (int i = 0; i < 3; ++i) before[i] = machine->getLibraryScore(i);
  }
  EXPECT_EQ(machine->getLibraryScore(0), before[0] + 220);
  EXPECT_EQ(machine->getLibraryScore(1), before[1] + 620);
  EXPECT_EQ(machine->getLibraryScore(2), before[2] + 160);
  EXPECT_EQ(machine->getLibraryScore(3), 0);
}

TEST_F(Slots, PaysNoMoreThanHalfABetFromEmptyPools) {
  for (int jackpot : {4999, 5000}) {
    int64_t most = 0;
    for (int i = 0; i < 300; ++i) {
      store("LibraryScore1", 99999);
      store("LibraryScore2", jackpot);
      most = std::max(most, machine->play(10000).win);
    }
    EXPECT_EQ(most, jackpot == 5000 ? 5000 : 0);
    store("LibraryScore1", 99999);
    store("LibraryScore2", jackpot);
    for (int type = 0; type < SlotsGameLogic::kNothing; ++type) {
      EXPECT_EQ(machine->canWin(type, 10000), most > 0 && type == SlotsGameLogic::kNothing - 1) << type;
    }
  }
}

TEST_F(Stage, TheSlotsBetsAreGreyWhileTheReelsTurn) {
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(50000, false);
  layer_->add(SlotsGameLayer::create());
  pass(1);
  const auto* page = layer_->find<engine::Widget>();
  const engine::Widget* bet = page->findBelow("Btn_Bet_1");
  tap(page->findBelow("Btn_Bet_0")->toScreen({}));
  EXPECT_TRUE(bet->isBright());
  tap(page->findBelow("Btn_Start")->toScreen({}));
  EXPECT_FALSE(bet->isBright());
  pass(15);
  EXPECT_TRUE(bet->isBright());
}
