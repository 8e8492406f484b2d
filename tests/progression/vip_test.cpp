#include "core/CGlobalUnits.h"
#include "progression/LonePlayer.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreStatus.h"

TEST_F(LonePlayer, RisesWithTheMoneyPaid) {
  VipLevelHelper* vip = VipLevelHelper::share();
  const struct {
    int money, level, toNext;
  } kCases[] = {{0, 0, 1}, {29, 1, 1}, {30, 2, 168}, {10799, 9, 1}, {10800, 10, 0}, {99999, 10, 0}};
  for (const auto& paid : kCases) {
    vip->setPayMoney(paid.money);
    EXPECT_EQ(vip->getVipLevel(), paid.level) << paid.money;
    EXPECT_EQ(vip->getNextMoney(), paid.toNext) << paid.money;
  }
}

TEST_F(LonePlayer, ClaimsEachVipRewardOnce) {
  VipLevelHelper* vip = VipLevelHelper::share();
  vip->setPayMoney(30);
  EXPECT_FALSE(vip->receiveReward(3, true));
  EXPECT_EQ(vip->isReceive(3), 0);
  vip->setPayMoney(598);
  EXPECT_EQ(vip->isReceive(3), 1);
  ASSERT_TRUE(vip->receiveReward(3, true));
  EXPECT_FALSE(vip->receiveReward(3, true));
  EXPECT_EQ(vip->isReceive(3), 2);
  EXPECT_EQ(vip->receiveReward(3, false)->iScore, 100000);
  EXPECT_EQ(vip->receiveReward(3, false)->prizes()[2].count, 7) << "cannon bans";
  for (int level : {-1, 0, 11}) EXPECT_FALSE(vip->receiveReward(level, false)) << level;
}

TEST_F(LonePlayer, HasNoRewardsToComeForLevelsOfOldTimes) {
  save("VipLevel.dat", R"({"m_iPayMoney":298,"m_bGetNewGun1":[{"i":true},{"i":false},{"i":true}]})");
  VipLevelHelper* vip = VipLevelHelper::share();
  EXPECT_FALSE(vip->CheckVipReceive());
  EXPECT_EQ(vip->isReceive(4), 2);
  CannonWardrobe* cannons = CannonWardrobe::share();
  EXPECT_TRUE(cannons->GetIsHaveNewGun(7));
  EXPECT_FALSE(cannons->GetIsHaveNewGun(8));
  EXPECT_TRUE(cannons->GetIsHaveNewGun(9));
  vip->setPayMoney(598);
  EXPECT_EQ(vip->isReceive(5), 1);
}

TEST_F(LonePlayer, PutsANewCannonOnByItselfOnce) {
  g_GlobalUnits.chair = 1;
  VipLevelHelper* vip = VipLevelHelper::share();
  CannonWardrobe* cannons = CannonWardrobe::share();
  EXPECT_EQ(cannons->GetInitCannonLevel(), 0);
  vip->setPayMoney(198);
  EXPECT_EQ(cannons->GetInitCannonLevel(), 2);
  cannons->SetCurrenCannonLevel(1, 1);
  EXPECT_EQ(cannons->GetInitCannonLevel(), 1);
  cannons->GetNewGun(12);
  EXPECT_EQ(cannons->GetInitCannonLevel(), 12);
  EXPECT_EQ(cannons->GetCurrenCannonLevel(1), 12);

  // Cannons and seats that don't exist.
  for (int kind : {-1, 25, 99}) {
    cannons->GetNewGun(kind);
    EXPECT_FALSE(cannons->GetIsHaveNewGun(kind)) << kind;
    cannons->SetCurrenCannonLevel(1, kind);
  }
  EXPECT_FALSE(cannons->CheckChangeCannonVip(99));
  cannons->SetCurrenCannonLevel(4, 3);
  EXPECT_EQ(cannons->GetCurrenCannonLevel(4), 0);
  cannons->SetCurrenCannonLevel(2, 3);
  EXPECT_EQ(cannons->GetCurrenCannonLevel(2), 3);
}

TEST_F(LonePlayer, GetsTheDailyVipGoldOnceADayAndNotWithoutADate) {
  VipLevelHelper* vip = VipLevelHelper::share();
  FishSpace::FishesManageServer* server = FishSpace::FishesManageServer::share(true);
  server->getMeScore()->iPayMoneyTotal = 5898;
  server->UpdateServerScore(0, true);
  EXPECT_FALSE(vip->CheckVipInitScore());
  at("2026-3-2 10:00:00");
  EXPECT_TRUE(vip->CheckVipInitScore());
  vip->giveInitScore();
  EXPECT_FALSE(vip->CheckVipInitScore());
  at("2026-3-3 00:00:00");
  EXPECT_TRUE(vip->CheckVipInitScore());
}
