#include <gmock/gmock.h>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/car/SuperCarGameLogic.h"

using KVSuperCarGame::Stakes;
using KVSuperCarGame::SuperCarGameLogic;

namespace {

struct SuperCar : Guest {
  SuperCarGameLogic* car = SuperCarGameLogic::sharedSuperCarGameLogic();

  static std::vector<int> pools() {
    return {stored("SCSCOREPOOL5"), stored("SCSCOREPOOL20"), stored("SCSCOREPOOLBIG")};
  }
};

}  // namespace

TEST_F(SuperCar, PaysTheSignOnWhichItStops) {
  const Stakes kStakes = {100, 0, 1000, 300, 0, 10000, 0, 700};
  int seen[KVSuperCarGame::kSigns] = {};
  for (int i = 0; i < 2000; ++i) {
    int64_t before = gold();
    auto round = car->play(kStakes);
    EXPECT_EQ(SuperCarGameLogic::getBetIndex(round.lamp), round.sign);
    EXPECT_EQ(round.win, kStakes[round.sign] * (round.sign < 4 ? 5 : 20) * 975 / 1000);
    EXPECT_EQ(gold(), before - 12100);
    car->till().payAll();
    EXPECT_EQ(gold(), before - 12100 + round.win);
    EXPECT_EQ(car->getRecordWinBets()[0], round.sign);
    ++seen[round.sign];
  }
  EXPECT_THAT(seen, testing::Each(testing::Gt(0)));
}

TEST_F(SuperCar, SharesStakesAmongItsPools) {
  car->addAllScorePool({16});
  EXPECT_THAT(pools(), testing::ElementsAre(20004, 100010, 1000003));
  car->addAllScorePool({5000000000, 5000000000});  // more than a pool holds
  EXPECT_THAT(pools(), testing::ElementsAre(2068020004, INT32_MAX, 1505000003));
}

TEST_F(SuperCar, DrivesOnWhenThePoolsCannotPay) {
  store("SCSCOREPOOL5", 20000);
  store("SCSCOREPOOL20", 99999);
  store("SCSCOREPOOLBIG", 999999);
  for (int i = 0; i < 200; ++i) {
    int sign = car->getResultId({0, 0, 0, 0, 100, 100, 100, 100});
    EXPECT_TRUE(sign < 4 || stored("SCSCOREPOOLBIG") < 999999);
  }
  // No other sign would cost less, so the big pool has to pay.
  store("SCSCOREPOOL5", 0);
  store("SCSCOREPOOLBIG", 0);
  int64_t win = SuperCarGameLogic::getWinScore({100, 100, 100, 100}, car->getResultId({100, 100, 100, 100}));
  EXPECT_EQ(stored("SCSCOREPOOLBIG"), -win);
}

TEST_F(SuperCar, ShowsACrowdThatNeverTakesGoldBack) {
  const Stakes kOwn = {5000000000, 0, 100};
  Stakes shown{};
  for (int second = 0; second < 12; ++second) {
    Stakes next = car->getTotalBet(kOwn, shown);
    for (int sign = 0; sign < KVSuperCarGame::kSigns; ++sign) {
      EXPECT_GE(next[sign], shown[sign]);
      EXPECT_GE(next[sign], kOwn[sign]);
    }
    shown = next;
  }
}
