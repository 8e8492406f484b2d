#include "core/Days.h"
#include "progression/Player.h"
#include "sidegames/boss/BossPropHelper.h"

// The shop is full again on the next day, but the cannon is sold once, and a clock put back fills nothing.
TEST_F(Player, FindsTheBossShopFullOnceADay) {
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
  at("2026-03-02 23:30:00");
  EXPECT_FALSE(shop->IsInitPropCount());
  at("2026-03-03 00:20:00");
  EXPECT_FALSE(shop->IsInitPropCount());
}

TEST_F(Player, KeepsNoImpossiblePrestige) {
  save("BossProp.dat", R"({"m_iPrestige": -5, "g_BossShopInfo0": 99, "g_BossShopInfo1": -1})");
  BossPropHelper* shop = BossPropHelper::share();
  EXPECT_EQ(shop->GetPrestige(), 0);
  EXPECT_EQ(shop->GetBossShopInfo(0).left, 30);
  EXPECT_EQ(shop->GetBossShopInfo(1).left, 0);
  EXPECT_TRUE(shop->AddPrestige(INT32_MAX) && shop->AddPrestige(5));
  EXPECT_EQ(shop->GetPrestige(), INT32_MAX);
}
