#include <gmock/gmock.h>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/dice/DiceCup.h"
#include "GameView/SmallGame/dice/GameMonsterHelper.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "GameView/SmallGame/ox/OxRound.h"
#include "server/ServerConfig.h"
#include "server/payout/CGameLogic.h"
#include "support/Hearer.h"

TEST_F(Guest, WinsAtDiceWhatThePickPays) {
  device_.put("GameConfig.ini", "[NEWCONFIG]\nOutLawDeadRate = 0\n");
  ServerConfig::share()->loadcfg(true);
  DiceCup* cup = DiceCup::share();
  for (int i = 0; i < 300; ++i) {
    CGameLogic rules;
    DiceCup::Dice dice = cup->roll();
    int pick = i % 3;
    int64_t before = gold();
    cup->settle({1000, pick});
    EXPECT_EQ(cup->dice(), dice);
    bool right = rules.GetDiceType(dice.data(), 2) == pick;
    EXPECT_EQ(gold() - before, right ? 1000 * (rules.GetDiceTimes(pick, dice.data()) - 1) : -1000);
  }
}

TEST_F(Guest, MayBeCheatedByTheMonster) {
  device_.put("GameConfig.ini", "[NEWCONFIG]\nOutLawDeadRate = 100\n");
  ServerConfig::share()->loadcfg(true);
  for (int i = 0; i < 50; ++i) {
    DiceCup::share()->roll();
    DiceCup::share()->settle({1, CGameLogic::kSmall});
  }
  EXPECT_EQ(gold(), kGold - 50);
  DiceCup::share()->settle({-1, CGameLogic::kSmall});
  server()->UpdateServerScore(10 - gold(), false);
  DiceCup::share()->settle({11, CGameLogic::kSmall});
  EXPECT_EQ(gold(), 10);
}

TEST_F(Guest, SeesTheLastTenThrows) {
  device_.put("GameMonster.dat", R"([{"iResult":3},{"iResult":4},{"iResult":"2"},7])");
  auto* line = GameMonsterHelper::share();
  EXPECT_THAT(line->GetResult(), testing::Each(testing::AllOf(testing::Ge(1), testing::Le(3))));
  EXPECT_EQ(line->GetResult()[0], 3);
  line->SetResult(GameMonsterHelper::kTie);
  EXPECT_THAT(device_.saved("GameMonster.dat"), testing::StartsWith(R"([{"iResult":2},{"iResult":3},)"));
}

// What a dialog hears when it asks the server.
TEST_F(Guest, HearsTheDiceAndTheOxRound) {
  Hearer<DiceAnswer> dice;
  Hearer<OxResult> ox;
  DiceCup::registerFeature();
  GameHOxHelper::registerFeature();
  ask(RollDice{});
  ask(DiceStake{100, CGameLogic::kBig});
  EXPECT_EQ(dice.heard.size(), 2u);
  ask(OxStakes{{100}, {}});
  ask(OxStakes{{kGold}, {}});  // more than he may stake
  EXPECT_EQ(ox.heard.size(), 1u);
}
