#include "core/Notices.h"
#include "engine/base/Random.h"
#include "progression/LonePlayer.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/FishesManageServer.h"
#include "sidegames/boss/BossAttack.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"

namespace {

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

int lifeOf(int toll) {
  return BossHelper::share()->GetSingleBossInfo(toll).iCurrenLife;
}

// Attacks until the fight with this boss ends. The last attack's gold isn't paid yet.
BossAttack attackToTheEnd() {
  while (true) {
    BossAttack attack = *BossAttack::begin();
    if (attack.end != BossAttack::End::kGoesOn) return attack;
    BossAttack::payBlows();
  }
}

}  // namespace

// The shop is full again on the next day, but the cannon is sold once.
TEST_F(LonePlayer, FindsTheBossShopFullOnceADay) {
  constexpr int kGold = 0;
  constexpr int kCannon = 1;
  earlier([] {
    at("2026-03-02 20:00:00");
    BossPropHelper* shop = BossPropHelper::share();
    EXPECT_TRUE(shop->IsInitPropCount());
    EXPECT_FALSE(shop->IsShowShopRedPoint());
    shop->AddPrestige(100);
    EXPECT_TRUE(shop->IsShowShopRedPoint());
    shop->ReduceDayBossProp(kGold, 31);
    shop->ReduceDayBossProp(kCannon, 1);
    EXPECT_FALSE(shop->IsShowShopRedPoint());  // sold out
  });
  at("2026-03-02 23:00:00");
  BossPropHelper* shop = BossPropHelper::share();
  EXPECT_EQ(shop->GetPrestige(), 100);
  EXPECT_FALSE(shop->IsInitPropCount());
  EXPECT_EQ(shop->GetBossShopInfo(kGold).left, 0);
  at("2026-03-03 00:10:00");
  ASSERT_TRUE(shop->IsInitPropCount());
  shop->InitPropCount();
  EXPECT_EQ(shop->GetBossShopInfo(kGold).left, 30);
  EXPECT_EQ(shop->GetBossShopInfo(kCannon).left, 0);
  offline("2026-03-04 10:00:00");  // for the network it is still the 3rd
  EXPECT_FALSE(shop->IsInitPropCount());
}

// The device's clock may be days off, and the network isn't always there.
TEST_F(LonePlayer, FindsTheBossesBackOnceADay) {
  struct {
    const char* what;
    const char* device;
    const char* network;  // null without a network
    bool areBack;
  } kStarts[] = {{"a clock that is late", "2026-3-4", "2026-3-5", true},
                 {"the network is away", "2026-3-4", nullptr, false},
                 {"and there again", "2026-3-4", "2026-3-5", false},
                 {"the next day", "2026-3-5", "2026-3-6", true},
                 {"a clock that is early", "2026-3-11", "2026-3-10", true},
                 {"the network is away", "2026-3-11", nullptr, false},
                 {"and there again", "2026-3-11", "2026-3-10", false},
                 {"the next day", "2026-3-12", nullptr, true},
                 {"with the network", "2026-3-12", "2026-3-11", false},
                 {"days without a network", "2026-3-20", nullptr, true},
                 {"the same day", "2026-3-20", nullptr, false},
                 {"another one", "2026-3-21", nullptr, true}};
  for (const auto& start : kStarts) {
    SCOPED_TRACE(start.what);
    earlier([&] {
      offline(start.device);
      if (start.network) DateHelper::share()->setWebTime(DateHelper::StrToTime(start.network));
      EXPECT_EQ(BossPropHelper::share()->IsInitPropCount(), start.areBack);
    });
  }
}

TEST_F(LonePlayer, KeepsNoImpossiblePrestige) {
  save("BossProp.dat", R"({"m_iPrestige": -5, "g_BossShopInfo0": 99, "g_BossShopInfo1": -1})");
  BossPropHelper* shop = BossPropHelper::share();
  EXPECT_EQ(shop->GetPrestige(), 0);
  EXPECT_EQ(shop->GetBossShopInfo(0).left, 30);
  EXPECT_EQ(shop->GetBossShopInfo(1).left, 0);
  EXPECT_TRUE(shop->AddPrestige(INT32_MAX) && shop->AddPrestige(5));
  EXPECT_EQ(shop->GetPrestige(), INT32_MAX);
}

// Prices, stakes and the chance to win are built on these averages.
TEST(BossPlan, DealsWhatTheBossesAreMeasuredFor) {
  constexpr int kPlans = 100000;
  engine::Random::seed(1);
  double pay = 0;
  double damage = 0;
  int misses = 0;
  for (int i = 0; i < kPlans; ++i) {
    BossPlan plan = BossPlan::deal();
    int ordinal = 0;
    for (const BossGameShootInfo& match : plan.matches) {
      pay += BossPlan::GetRepayRatio(match.skill, match.count);
      damage += BossPlan::damage(match.skill, ++ordinal);
    }
    misses += plan.matches.empty();
  }
  EXPECT_NEAR(pay / kPlans, 76.7, 2);
  EXPECT_NEAR(damage / kPlans, 279, 5);
  EXPECT_NEAR(100.0 * misses / kPlans, 28, 1);
}

// Each match names the sign that its run in the column is made of.
TEST(BossPlan, TakesOutTheLowestRunUntilNoNeighboursAreEqual) {
  engine::Random::seed(2);
  for (int run : {0, 0, 0, 3, 6}) {
    for (int i = 0; i < 300; ++i) {
      BossPlan plan = BossPlan::deal(run);
      std::vector<int> column = plan.signs;
      ASSERT_TRUE(run == 0 || plan.matches.at(0).count == run);
      for (const BossGameShootInfo& match : plan.matches) {
        auto first = std::adjacent_find(column.begin(), column.begin() + BossPlan::kColumn);
        ASSERT_EQ(first - column.begin(), match.place);
        for (int k = 0; k < match.count; ++k) ASSERT_EQ(column[match.place + k], match.skill);
        column.erase(first, first + match.count);
      }
      ASSERT_EQ(column.size(), static_cast<size_t>(BossPlan::kColumn));
      ASSERT_EQ(std::adjacent_find(column.begin(), column.end()), column.end());
    }
  }
}

// A player who closes the game before the chest opens gets all of it at the next start, once.
TEST_F(LonePlayer, GetsWhatABeatenBossOwesThoughTheGameEnds) {
  constexpr int64_t kGold = 100000;
  earlier([] {
    engine::Random::seed(4);
    server()->UpdateServerScore(kGold - server()->getRealScore(), false);
    BossAttack last = attackToTheEnd();
    while (last.end != BossAttack::End::kWon) {
      BossAttack::payBlows();
      last = attackToTheEnd();
    }
    EXPECT_EQ(last.prestige, 57);
    EXPECT_GE(last.prize, 126);
    EXPECT_EQ(lifeOf(0), 0);
    // The game ends here. The next start has to pay what is still owed.
    save("Expected", std::to_string(server()->getRealScore() + last.won() + last.prize));
  });
  EXPECT_EQ(std::to_string(server()->getRealScore()),
            engine::Files::read(engine::Files::writablePath() + "Expected"));
  EXPECT_EQ(BossPropHelper::share()->GetPrestige(), 57);
  ASSERT_TRUE(BossHelper::share()->AutoBossGameToll());
  EXPECT_EQ(BossHelper::share()->GetBossGameToll(), 1);
}

TEST_F(LonePlayer, FindsABossThatHeldOutSoundAgainAndIsConsoledByTheNext) {
  engine::Random::seed(5);
  server()->UpdateServerScore(1000000, false);
  BossHelper* bosses = BossHelper::share();
  for (int toll = 0; toll < BossHelper::kTolls - 1; ++toll) {
    bosses->ReduceBossLife(bosses->GetSingleBossInfo(toll).iMaxLife);
    ASSERT_TRUE(bosses->AutoBossGameToll());
  }
  ASSERT_EQ(attackToTheEnd().end, BossAttack::End::kLost);  // the attacks aren't enough for the last boss
  PersonBossInfo last = bosses->GetSingleBossInfo(BossHelper::kTolls - 1);
  EXPECT_EQ(last.iCurrenLife, last.iMaxLife);
  EXPECT_EQ(last.iAttackCount, last.iMaxAttackCount);
  EXPECT_EQ(bosses->GetTollTotalScore(), 99 * 100 * 9 / 500);

  // With nobody left there is nothing to attack, and nothing to win.
  bosses->ReduceBossLife(last.iMaxLife);
  EXPECT_FALSE(bosses->AutoBossGameToll());
  int64_t gold = server()->getRealScore();
  EXPECT_FALSE(BossAttack::begin());
  EXPECT_EQ(server()->getRealScore(), gold);

  bosses->initBossGameToll();
  BossAttack won = attackToTheEnd();
  while (won.end != BossAttack::End::kWon) won = attackToTheEnd();
  EXPECT_GE(won.prize, 126 + 178);
  EXPECT_EQ(bosses->GetTollTotalScore(), 0);
}

TEST_F(LonePlayer, BringsNoBossesOrCannonsThatCanNotBe) {
  save(
      "BossInfo.dat",
      R"({"g_PersonBossInfo": [{"iCurrenLife": -4, "iAttackCount": 3}, {"iCurrenLife": 99999, "iAttackCount": 500},
           {"iCurrenLife": 70, "iAttackCount": 0}, "x"], "m_iBossGameToll": 77, "m_iTollTotalScore": -5})");
  save("BossGun.dat", R"({"m_iGunBetScore": [{"score": -100000}, {"score": 0}, {"score": 400}]})");
  EXPECT_EQ(lifeOf(0), 0);
  EXPECT_EQ(lifeOf(1), 4000);
  EXPECT_EQ(lifeOf(2), 5000);  // without an attack left he gets all his life back
  EXPECT_EQ(BossHelper::share()->GetBossGameToll(), BossHelper::kTolls - 1);
  EXPECT_EQ(BossHelper::share()->GetTollTotalScore(), 0);
  EXPECT_EQ(BossGunHelper::share()->stake(), 500);
}

TEST_F(LonePlayer, FindsHisOwnBossCannonsFirst) {
  CannonWardrobe::share()->GetNewGun(12);
  BossGunHelper* guns = BossGunHelper::share();
  guns->SortBossGun();
  EXPECT_EQ(guns->GetBossGunInfo_Pos(1).iGunID, 0);
  EXPECT_EQ(guns->GetBossGunInfo_Pos(2).iGunID, 12);
  EXPECT_EQ(guns->GetBossGunInfo_Pos(3).iGunID, 1);
  EXPECT_EQ(guns->GetBossGunInfo_Pos(14).iGunID, 6);  // no player can get this one
}

TEST_F(LonePlayer, BuysInTheBossShopWhatHeCanPay) {
  constexpr int kCannon = 1;
  BossPropHelper* shop = BossPropHelper::share();
  int64_t gold = server()->getRealScore();
  EXPECT_NE(shop->buy(0), 0);
  shop->AddPrestige(40100);
  EXPECT_EQ(shop->buy(0), 0);
  EXPECT_EQ(server()->getRealScore(), gold + 1000);
  EXPECT_EQ(shop->buy(kCannon), 0);
  EXPECT_TRUE(CannonWardrobe::share()->GetIsHaveNewGun(12));
  EXPECT_NE(shop->buy(kCannon), 0);
  EXPECT_EQ(shop->GetPrestige(), 20000);
}

TEST_F(LonePlayer, IsNotCalledToTheBossShopForTheCannonThatHeHas) {
  BossPropHelper* shop = BossPropHelper::share();
  shop->AddPrestige(40000);
  for (int cell : {0, 2, 3, 4, 5}) shop->ReduceDayBossProp(cell, 99);
  EXPECT_TRUE(shop->IsShowShopRedPoint());
  CannonWardrobe::share()->GetNewGun(12);
  EXPECT_FALSE(shop->IsShowShopRedPoint());
}
