#include <gmock/gmock.h>

#include <set>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/animals/AnimalGameLogic.h"

namespace {

struct AnimalWheel : Guest {
  AnimalGameLogic* wheel = AnimalGameLogic::share();
};

}  // namespace

TEST_F(AnimalWheel, PaysEachResult) {
  for (int area = kEagle; area <= kSilverShark; ++area) wheel->betByAnimalID(area, 1000 * (area + 1));
  const struct {
    animalWinType type;
    int win;
  } kWins[] = {
      {kEagle, 12000 + 10000},
      {kSwallow, 24000 + 10000},
      {kAllBirds, 0},
      {kLion, 72000 + 20000},
      {kRabbit, 54000 + 20000},
      {kAllBeasts, 0},
      {kSilverShark, 24 * 11000},
      {kGoldShark, 100 * 11000},
      {kTakeAll, 0},
      {kPayAll, 12000 + 16000 + 24000 + 24000 + 10000 + 72000 + 56000 + 64000 + 54000 + 20000 + 264000},
  };
  for (const auto& win : kWins) EXPECT_EQ(wheel->getWinScoreByWinType(win.type), win.win) << win.type;

  std::set<int> lamps;
  for (int i = 0; i < 20000; ++i) {
    int64_t before = gold();
    AnimalGameLogic::Round round = wheel->play();
    EXPECT_EQ(gold(), before - 66000);
    EXPECT_EQ(round.win, wheel->getWinScoreByWinType(round.type) * 95 / 100);
    wheel->till().payAll();
    EXPECT_EQ(gold(), before - 66000 + round.win);
    EXPECT_EQ(wheel->getWinRecord()[0], round.type);
    lamps.insert(round.lamp);
  }
  EXPECT_EQ(lamps.size(), 28u);
}

TEST_F(AnimalWheel, GivesTheFirstSmallBetOnSharksASilverOne) {
  wheel->betByAnimalID(kSilverShark, 2000);
  AnimalGameLogic::Round first = wheel->play();
  EXPECT_EQ(first.type, kSilverShark);
  EXPECT_EQ(first.win, 45600);
  int sharks = 0;
  for (int i = 0; i < 100; ++i) sharks += wheel->play().type == kSilverShark;
  EXPECT_LT(sharks, 20);
}

TEST_F(AnimalWheel, SharesWhatTheHouseWins) {
  store("AnimalBetPrize0", 1);
  wheel->betByAnimalID(kEagle, 1001);
  std::vector<int> before;
  do {
    before.clear();
    for (int pool = 0; pool < 4; ++pool) before.push_back(wheel->getLibraryScore(pool));
  } while (wheel->play().win != 0);
  constexpr int kShares[] = {144, 182, 480, 153};
  for (int pool = 0; pool < 4; ++pool) EXPECT_EQ(wheel->getLibraryScore(pool) - before[pool], kShares[pool]);
}

TEST_F(AnimalWheel, LimitsAnAreaAndTurnsWithoutStakes) {
  EXPECT_TRUE(wheel->getCanBetByAnimalID(kLion, 999999));
  EXPECT_FALSE(wheel->getCanBetByAnimalID(kLion, 1000000));
  for (int i = 0; i < 300; ++i) EXPECT_EQ(wheel->play().win, 0);
  EXPECT_EQ(gold(), kGold);
  EXPECT_EQ(wheel->getLibraryScore(0), 20000);
  EXPECT_EQ(wheel->getLibraryScore(3), 80000);
}
