#include <gmock/gmock.h>

#include <set>

#include "GameView/SmallGame/Guest.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "GameView/SmallGame/ox/OxRound.h"

using testing::Each;

TEST_F(Guest, SettlesEachOxRoundExactly) {
  auto* table = GameHOxHelper::share();
  table->UpdateGameScore(INT32_MAX);
  table->UpdateGoldScore(60000000);  // so much that one round in twenty pays a jackpot
  const OxStakes kStakes = {{100000000, 10000, 0, 1000}, {5000000, 0, 0, 2000000}};
  int jackpots = 0;
  for (int i = 0; i < 1000; ++i) {
    int64_t before = gold();
    int pool = table->GetGoldScore();
    auto result = playOxRound(kStakes);
    ASSERT_TRUE(result);
    std::set<uint8_t> cards;
    for (const auto& hand : result->hands) cards.insert(hand.begin(), hand.end());
    EXPECT_EQ(cards.size(), 25u);
    int64_t net = 0;
    for (int area = 0; area < 4; ++area) {
      EXPECT_EQ(result->amounts[area], kStakes.own[area] * result->multiples[area]);
      net += result->won[area] ? result->amounts[area] : -result->amounts[area];
    }
    EXPECT_EQ(gold(), before + net - result->jackpot);
    if (result->jackpot == 0) continue;
    ++jackpots;
    EXPECT_LE(table->GetGoldScore(), pool + result->jackpot + std::max<int64_t>(-net, 0) * 3 / 100 + 1);
    table->UpdateGoldScore(60000000 - table->GetGoldScore());
    server()->UpdateServerScore(kGold - gold(), false);
  }
  EXPECT_GT(jackpots, 10);
}

TEST_F(Guest, GetsNothingFromAnEmptyOxFund) {
  int wins = 0;
  for (int i = 0; i < 200; ++i) {
    GameHOxHelper::share()->UpdateGameScore(-GameHOxHelper::share()->GetGameScore());
    int64_t before = gold();
    playOxRound({{1000}, {}});
    wins += gold() > before;
  }
  EXPECT_EQ(wins, 0);
}

TEST_F(Guest, MayOnlyStakeAQuarterOfHisGoldAtTheOxTable) {
  constexpr int64_t kMost = kGold / 4;
  const OxStakes kRefused[] = {
      {{kMost, 1}, {}}, {{kMost + 1}, {}}, {{-1, 1}, {}}, {{INT64_MAX, INT64_MAX}, {}}};
  for (const OxStakes& stakes : kRefused) EXPECT_FALSE(playOxRound(stakes));
  EXPECT_EQ(gold(), kGold);
  EXPECT_TRUE(playOxRound({{kMost / 2, 0, kMost / 2}, {-5, 0, 0, 0}}));
}

TEST_F(Guest, FindsTheOxTableAsIfItHadPlayedOn) {
  auto* table = GameHOxHelper::share();
  table->enter();  // the first visit finds ten rounds already played
  const struct {
    double away;
    int rounds;
    bool grown;
  } kAbsences[] = {{35, 0, false}, {36, 1, true}, {100, 2, true}, {100000, 10, true}};
  for (const auto& absence : kAbsences) {
    for (int i = 0; i < 10; ++i) table->SetResult(1111, true);
    table->SetResult(0, true);  // marks where the new results begin
    int shown = table->GetShamGoldScore();
    device_.wait(absence.away);
    table->enter();
    for (int i = 0; i < 10; ++i) EXPECT_EQ(table->GetResult(i) == 0, i == 9 - absence.rounds) << absence.away;
    EXPECT_EQ(table->GetShamGoldScore() >= shown / 100 * 110, absence.grown) << absence.away;
  }
  for (int i = 0; i < 60; ++i) {
    device_.wait(36);
    table->enter();
  }
  EXPECT_EQ(table->GetShamGoldScore(), INT32_MAX);
}

TEST_F(Guest, IsNotFooledByADamagedOxTable) {
  device_.put("GameHox.dat",
              R"({"m_iGameSendControl":"x","m_iGoldSendControl":7,"m_iResult":[{"iResult":1212},
      {"iResult":3111},{"iResult":11111},[],5,{"iResult":-1}]})");
  auto* table = GameHOxHelper::share();
  EXPECT_EQ(table->GetGameScore(), 0);
  EXPECT_EQ(table->GetGoldScore(), 7);
  EXPECT_GE(table->GetShamGoldScore(), 2000000);
  EXPECT_EQ(table->GetResult(0), 1212);
  for (int i = 1; i < 11; ++i) EXPECT_EQ(table->GetResult(i), 0);
}

TEST_F(Guest, SeesTheCrowdOfTheHour) {
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 21:00:00"));
  device_.knowTheTime();
  for (int i = 0; i < 500; ++i) {
    int others = GameHOxHelper::share()->GetRandOtherPlayer();
    EXPECT_TRUE(others >= 250 && others <= 300) << others;
    int stake = GameHOxHelper::share()->GetRandStakeScore();
    EXPECT_TRUE(stake >= 2000000 && stake <= 3000000) << stake;
  }
}
