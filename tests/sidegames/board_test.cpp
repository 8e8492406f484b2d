#include <algorithm>
#include <map>

#include "engine/base/Random.h"
#include "progression/LonePlayer.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "server/FishesManageServer.h"
#include "server/sea/books/FishRandSwatch.h"
#include "sidegames/dice/GoldenFisheryFishFarmDialog.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/stages/TollLayer.h"
#include "support/Stage.h"

namespace {

class Board : public LonePlayer {
 protected:
  // Lets the board's seconds pass one by one.
  static void pass(int seconds) {
    for (int i = 0; i < seconds; ++i) engine::stepTime(1);
  }
  static GoldenFisheryHelper* board() { return GoldenFisheryHelper::share(); }
};

void finish(int stage) {
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  tasks->SetTollOpen(stage, true);
  while (!tasks->IsTollFinish(stage)) tasks->addFish(stage, tasks->getThroughTaskInfo(stage)->FishType);
}

}  // namespace

TEST_F(Board, EnergyComesBackWithTheTimeThatThePlayerCantSet) {
  // What time it is now, and what the 10 points of 10 o'clock have become.
  struct Case {
    const char* now;
    int energy;
  };
  const char* left = "2026-3-2 10:00:00";
  for (const Case& each :
       {Case{"2026-3-2 10:04:59", 10}, Case{"2026-3-2 10:05:00", 11}, Case{"2026-3-2 11:00:00", 22},
        Case{"2026-3-9 10:00:00", 60}, Case{"2026-3-1 10:00:00", 10}, Case{nullptr, 10}}) {
    earlier([&] {
      save("GoldenFishery.dat",
           R"({"m_VIT":10,"m_lVITDate":)" + std::to_string(DateHelper::StrToTime(left)) + "}");
      if (each.now) at(each.now);
      EXPECT_EQ(board()->getNowVIT(), each.energy) << (each.now ? each.now : "no time");
      // A clock that was put back has cost nothing: the next points come as always.
      pass(300);
      EXPECT_EQ(board()->getNowVIT(), std::min(each.energy + 1, 60)) << (each.now ? each.now : "no time");
    });
  }
}

TEST_F(Board, WhoPlaysWithoutTheTimeBeginsWithFullEnergyOnce) {
  pass(2);
  board()->subVIT(20);
  pass(10);
  EXPECT_EQ(board()->getNowVIT(), 40);
  VipLevelHelper::share()->setPayMoney(VipLevelHelper::getMoneyByLevel(5));
  EXPECT_EQ(board()->getMaxVIT(), 90) << "VIPs have more";
}

TEST_F(Board, AThrowCostsEnergyAndIsPulledToAStage) {
  at("2026-3-2 10:00:00");
  ASSERT_EQ(board()->getNowVIT(), 60);
  ASSERT_EQ(board()->getMaxPos(), 9);
  int stage = board()->randBossPos();
  std::map<int, int> thrown;
  constexpr int kThrows = 6000;
  for (int i = 0; i < kThrows; ++i) {
    board()->playDice(GoldenFisheryHelper::kNormalDie, 0);
    ++thrown[board()->getMoveCount()];
    ASSERT_EQ(board()->getNowVIT(), 60 - GoldenFisheryHelper::kThrowEnergy);
    board()->addVIT(GoldenFisheryHelper::kThrowEnergy);
  }
  for (int cells = 1; cells <= 6; ++cells)
    EXPECT_NEAR(thrown[cells], kThrows * (0.7 / 6 + (cells == stage ? 0.3 : 0)), 150) << cells;

  // The submarine goes round the ring, and its position is saved.
  board()->playDice(GoldenFisheryHelper::kPreciseDie, 5);
  while (board()->getCanAutoMove()) board()->addMoveCount();
  board()->playDice(GoldenFisheryHelper::kPreciseDie, 5);
  while (board()->getCanAutoMove()) board()->addMoveCount();
  board()->moveOver();
  EXPECT_EQ(board()->getNowPos(), 2);
  EXPECT_EQ(saved("GoldenFishery.dat")["m_iNowPos"].asInt(), 2);
}

// The die was paid for, so it isn't lost when the game ends in the middle of the throw.
TEST_F(Board, AThrowThatWasCutOffGoesOn) {
  earlier([] {
    board()->setCanUsePrecise();
    board()->playDice(GoldenFisheryHelper::kPreciseDie, 4);
    board()->addMoveCount();
    board()->addMoveCount();
    board()->addVIT(1);  // saves the board
  });
  earlier([] {
    EXPECT_FALSE(board()->getCanUsePrecise());
    ASSERT_TRUE(board()->getIsMoving());
    while (board()->getCanAutoMove()) board()->addMoveCount();
    EXPECT_EQ(board()->getNowPos(), 5);
    board()->land();
  });
  EXPECT_FALSE(board()->getIsMoving());  // what lies there is given once
}

TEST_F(Board, AFarmFishPaysOnceADayFiveTimesAndMoreForWhoHasComeFurther) {
  at("2026-3-2 10:00:00");
  for (int fish = 0; fish < board()->getMaxFishCount(); ++fish) EXPECT_NE(board()->addFish(10305, 25), 0);
  EXPECT_EQ(board()->addFish(10305, 25), 0);  // the farm is full
  int64_t before = FishSpace::FishesManageServer::share(true)->getRealScore();
  int fish = board()->getFishCount();
  EXPECT_EQ(board()->getAllFishPrize(), 25 * fish);
  EXPECT_EQ(board()->getAllFishPrize(), 0);  // today's gold is taken
  EXPECT_EQ(FishSpace::FishesManageServer::share(true)->getRealScore(), before + 25 * fish);

  finish(12);  // its smallest cannon is 2, so the fish pay twice as much
  Listener<int> left(notice::GoldenFisheryRemoveFish);
  for (const char* day : {"2026-3-3 00:00:05", "2026-3-4 10:00:00", "2026-3-5 10:00:00"}) {
    at(day);
    pass(1);
    EXPECT_EQ(board()->getAllFishPrize(), 50 * fish) << day;
  }
  at("2026-3-6 10:00:00");
  pass(1);
  EXPECT_EQ(board()->getAllFishPrize(), 50 * fish);
  EXPECT_EQ(left.heard, fish);
  EXPECT_EQ(board()->getFishCount(), 0);
}

// What a damaged or strange file says never reaches beyond the board.
TEST_F(Board, StandsADamagedFile) {
  save("GoldenFishery.dat",
       R"({"m_iNowPos":99999,"m_bIsMoving":true,"m_iMoveCount":2000000000,"m_iMovedCount":-9,"m_VIT":-5,
           "m_lVITDate":"x","m_iGoldenFisheryLevel":77,"m_FishCount":2000000000,
           "m_GoldenFisheryFishInfo":[{"iFishID":2000000000,"iFishTag":7},{"iFishID":-3,"iFishTag":1599},5]})");
  EXPECT_LE(board()->getMoveCount(), 12);
  EXPECT_GE(board()->randBossPos(), -1);
  board()->addMoveCount();
  EXPECT_EQ(board()->getNowPos(), 0);
  EXPECT_EQ(board()->getGoldenFisheryLevel(), GoldenFisheryHelper::kTopLevel);
  EXPECT_EQ(board()->getIconNameById(2000000000, false), "Img_UserInfo_SkillBag.png");
  while (board()->getFishCount() > 0) board()->freeFish(0);
}

// Each ten cells need a stage, or the board would never grow.
TEST_F(Board, EveryTenCellsOpenTheNextStageAndEveryPrizeHasAPicture) {
  for (int cell = 0; cell < GoldenFisheryHelper::kCells; cell += 10) {
    std::vector<int> stages;
    for (int i = cell; i < cell + 10; ++i) {
      GoldenFisheryPrizeInfo prize = board()->getGoldenFisheryPrizeInfoById(i);
      if (prize.iPrizeStage != 0) stages.push_back(prize.iPrizeStage);
      if (prize.iPrizeKind >= 10000) {
        EXPECT_NE(board()->getIconNameById(prize.iPrizeKind, false), "Img_UserInfo_SkillBag.png") << i;
      } else if (prize.iPrizeKind != 0) {
        EXPECT_FALSE(board()->getIconNameById(prize.iPrizeKind, false).empty()) << i;
        EXPECT_NE(prizeOf(PrizeNumbers::kBoard, prize.iPrizeKind), kSeaLotteryPrize)
            << i << " pays with tickets that are good for nothing";
      }
    }
    EXPECT_EQ(stages, std::vector<int>{cell / 10 + 1});
    int daily = ThroughTaskHelper::share()->getThroughTaskInfo(cell / 10 + 11)->RewardType;
    EXPECT_NE(prizeOf(PrizeNumbers::kBoard, daily), kSeaLotteryPrize)
        << "the stage pays with tickets that are good for nothing";
  }
}

// The player gets at once what lies where the submarine stops. A stage that lies there opens.
TEST_F(Board, GivesWhatLiesThereAndOpensStages) {
  at("2026-3-2 10:00:00");
  int gold = 0, stage = 0;
  while (board()->getGoldenFisheryPrizeInfoById(gold).iPrizeKind != 1) ++gold;
  while (board()->getGoldenFisheryPrizeInfoById(stage).iPrizeStage == 0) ++stage;
  auto land = [](int cell) {
    while (board()->getNowPos() != cell) board()->addMoveCount();
    return board()->land();
  };
  int64_t before = FishSpace::FishesManageServer::share(true)->getRealScore();
  EXPECT_EQ(land(gold).cell.iPrizeKind, 1);
  EXPECT_EQ(FishSpace::FishesManageServer::share(true)->getRealScore(),
            before + board()->getGoldenFisheryPrizeInfoById(gold).iPrizeCount);
  EXPECT_EQ(land(stage).openedStage, 11);
  int experience = board()->getGoldenFisheryExp();
  EXPECT_EQ(land(stage).openedStage, 0);  // the stage is open already
  EXPECT_GT(board()->getGoldenFisheryExp(), experience);
  for (int level = board()->getGoldenFisheryLevel(); board()->getGoldenFisheryLevel() == level;) {
    bool isSaid = land(stage).isLevelUp;
    EXPECT_EQ(isSaid, board()->getGoldenFisheryLevel() > level);
  }

  // The stage gives a daily prize once its fish are caught.
  EXPECT_TRUE(board()->claimStages().empty());
  finish(11);
  EXPECT_EQ(board()->getMaxPos(), 19);
  EXPECT_EQ(board()->claimStages().size(), 1u);
  EXPECT_TRUE(board()->claimStages().empty());
  at("2026-3-3 10:00:00");
  EXPECT_EQ(board()->claimStages().size(), 1u);
}

// A closed stage may be opened anew while the submarine is on the islands that it had added.
TEST_F(Board, GetsShorterOnlyBehindTheSubmarine) {
  at("2026-3-2 10:00:00");
  finish(11);
  while (board()->getNowPos() != 15) board()->addMoveCount();
  ThroughTaskHelper::share()->SetTollOpen(11, true);
  EXPECT_EQ(board()->getMaxPos(), 19);
  for (int steps = 0; steps < 5; ++steps) board()->addMoveCount();
  EXPECT_EQ(board()->getNowPos(), 0);
  EXPECT_EQ(board()->getMaxPos(), 9);
}

// A task that asks for a fish which hardly comes can't be done.
TEST_F(Board, TheStagesHaveTheFishThatTheyAskFor) {
  FishSpace::FishRandSwatch::LoadAllRandSwatchData();
  for (int stage = 11; stage <= 28; ++stage) {
    int wanted = ThroughTaskHelper::share()->getThroughTaskInfo(stage)->FishType;
    int id = FishSpace::FishRandSwatch::GetOneRandSwatchID(stage);
    EXPECT_EQ(id, FishSpace::FishRandSwatch::kFirstOfStages + stage);
    const auto& entries = FishSpace::FishRandSwatch::m_mapVCFishInSwatch[id];
    auto come = std::count_if(entries.begin(), entries.end(),
                              [=](const auto& entry) { return entry.fishType == wanted; });
    EXPECT_GE(come, 8) << "in stage " << stage << " of type " << wanted;
  }
  EXPECT_LT(FishSpace::FishRandSwatch::GetOneRandSwatchID(1), FishSpace::FishRandSwatch::kFirstOfStages);
}

TEST_F(Stage, FarmAndStagesThatAreOpenAtMidnightPayAgain) {
  int64_t evening = DateHelper::StrToTime("2026-3-2 23:59:50");
  engine::Clock::startScripted(evening);
  DateHelper::share()->setWebTime(static_cast<uint32_t>(evening));
  GoldenFisheryHelper* board = GoldenFisheryHelper::share();
  board->addFish(10305, 25);
  board->getAllFishPrize();
  finish(11);
  board->claimStages();

  auto* farm = GoldenFisheryFishFarmDialog::create();
  auto* stages = TollLayer::create();
  layer_->add(stages);
  layer_->add(farm);
  pass(2);
  auto canCollect = [&] { return farm->find<engine::Widget>()->get("Btn_Get")->isBright(); };
  auto canClaim = [&] { return stages->find<engine::Widget>()->get("Btn_Prize")->isVisible(); };
  EXPECT_FALSE(canCollect());
  EXPECT_FALSE(canClaim());
  pass(10);
  EXPECT_TRUE(canCollect());
  EXPECT_TRUE(canClaim());
}
