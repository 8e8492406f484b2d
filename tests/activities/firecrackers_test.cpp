// Firecrackers: from 10 to 23 December, and again from 25 January on.

#include "activities/firecrackers/ActivityBangerHelper.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/Features.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "support/Gold.h"
#include "support/Hearer.h"

namespace {

ActivityBangerHelper* crackers() {
  return ActivityBangerHelper::share();
}

}  // namespace

TEST_F(LonePlayer, GathersFirecrackersFromFishAndFromTheStore) {
  at("2026-12-9 10:00:00");
  EXPECT_FALSE(crackers()->mayFishCome());
  at("2026-12-10 10:00:00");
  crackers()->AddBangerCount(0, 175);
  EXPECT_TRUE(Features::share().mayFirecrackerFishCome());
  crackers()->AddBangerCount(0, 10);
  EXPECT_FALSE(crackers()->mayFishCome());
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 185);
  notice::Purchased.post(Purchase{PayId::FirecrackersFew, 6, 0});
  notice::Purchased.post(Purchase{PayId::FirecrackersMany, 68, 0});
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 185 + 81);
  EXPECT_EQ(crackers()->GetBangerCount(), 180 + 81);
  at("2026-12-11 00:00:01");
  EXPECT_TRUE(crackers()->mayFishCome());
  EXPECT_EQ(crackers()->GetBangerCount(), 0);
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 185 + 81);
}

TEST_F(LonePlayer, FindsInFirecrackersWhatTheyShow) {
  at("2026-12-10 10:00:00");
  SkillPropHelper* bag = SkillPropHelper::share();
  Hearer<BangerAnswer> lighter;
  crackers()->AddBangerCount(0, 9);
  ask(BangerRequest{10});
  EXPECT_TRUE(lighter.last().won.empty());
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 9);

  crackers()->AddBangerCount(0, 91);
  auto own = [&] {
    std::vector<int64_t> things = {gold(), bag->GetSkillCount(SkillKind::kLock)};
    for (int drill = 0; drill < 4; ++drill) things.push_back(bag->GetPropCount(prop::kFirstDrill + drill));
    return things;
  };
  constexpr int32_t kTypes[] = {kGoldPrize + 2,       kSkillPackPrize,      kFirstDrillPrize,
                                kFirstDrillPrize + 1, kFirstDrillPrize + 2, kFirstDrillPrize + 3};
  std::vector<int64_t> expected = own();
  for (int i = 0; i < 10; ++i) {
    ask(BangerRequest{10});
    ASSERT_FALSE(lighter.last().won.empty());
    for (const SeaPrizeInfo& prize : lighter.last().won) {
      for (size_t thing = 0; thing < expected.size(); ++thing)
        expected[thing] += prize.type == kTypes[thing] ? prize.count : 0;
    }
  }
  EXPECT_EQ(own(), expected);
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 0);
}

TEST_F(LonePlayer, KeepsTheRanksCountWhilePlacesArePaid) {
  at("2026-12-20 10:00:00");
  crackers()->AddBangerCount(0, 3);
  at("2026-12-21 10:00:00");
  EXPECT_TRUE(crackers()->GetBangerPrize(ActivityBangerHelper::kDayRank));
  crackers()->AddBangerCount(0, 180);
  EXPECT_FALSE(crackers()->mayFishCome());
  at("2026-12-22 10:00:00");
  EXPECT_EQ(crackers()->GetBangerCount(), 180);
  EXPECT_TRUE(crackers()->mayFishCome());
}

TEST_F(LonePlayer, KeepsFirecrackersForTheNextEvent) {
  at("2026-12-23 23:59:59");
  crackers()->AddBangerCount(0, 2);
  Hearer<BangerAnswer> lighter;
  at("2026-12-24 00:00:00");
  ask(BangerRequest{1});
  EXPECT_TRUE(lighter.last().won.empty());
  at("2027-1-25 10:00:00");
  ask(BangerRequest{1});
  EXPECT_EQ(lighter.last().won.size(), 1u);
  EXPECT_EQ(crackers()->GetHaveBangerCount(), 1);
  // A day's ranking pays once.
  int64_t before = gold();
  for (int place : {0, 1001, 2, 2, 3}) ask(BangerRankRequest{place});
  EXPECT_EQ(gold() - before, 500'000);
}
