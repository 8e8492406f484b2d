// The recharge ladder during the week in which the player digs for gems. Its steps are 60, 250 and 680 gems a
// day, and 300 and more in all.

#include "activities/gemladder/ActivityRewardHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "server/Talk.h"
#include "store/IDFAHelper.h"

namespace {

using Ladder = ActivityRewardHelper;

// The phone's shop says that an order was paid: "door,order,gems".
void paid(const char* answer) {
  IDFAHelper::share()->moneyPaid(answer);
}

int goldenPickaxes() {
  return ActivityNewActivityHelper::share()->GetPropCount(17, 2);
}

}  // namespace

TEST_F(LonePlayer, ClimbsTheRechargeLadderWithEachGemOnce) {
  at("2026-4-30 23:59:59");
  paid("0,early,680");
  at("2026-5-1 10:00:00");
  paid("0,first,60");
  paid("0,first,60");
  EXPECT_EQ(Ladder::share()->counted(Ladder::kTodayPay), 60);
  int gems = GemHelper::share()->getCount();
  paid("1,second,250");  // the gems come twice, but count once
  EXPECT_EQ(GemHelper::share()->getCount() - gems, 500);
  EXPECT_EQ(Ladder::share()->counted(Ladder::kTodayPay), 310);
  EXPECT_EQ(Ladder::share()->counted(Ladder::kDaysPay), 1);
  EXPECT_EQ(Ladder::share()->status(Ladder::kTodayPay, 1), Ladder::kReached);
  EXPECT_EQ(Ladder::share()->status(Ladder::kTodayPay, 2), Ladder::kToCome);

  const RechargeRequest kRequests[] = {{Ladder::kTodayPay, 0},
                                       {Ladder::kTodayPay, 0},
                                       {Ladder::kTodayPay, 2},
                                       {Ladder::kTodayPay, 3},
                                       {Ladder::kDaysPay, -1},
                                       {3, 0},
                                       {-1, 0}};
  for (const RechargeRequest& request : kRequests) ask(request);
  EXPECT_EQ(goldenPickaxes(), 2);
}

TEST_F(LonePlayer, GetsWhatHeLeftOnTheRechargeLadder) {
  at("2026-5-1 10:00:00");
  earlier([] {
    paid("0,first,60");
    paid("0,second,60");
  });
  // At midnight the day's gems begin anew, and the day's prizes come by themselves. The others wait.
  at("2026-5-2 00:00:01");
  EXPECT_EQ(Ladder::share()->counted(Ladder::kTodayPay), 0);
  EXPECT_EQ(Ladder::share()->counted(Ladder::kTotalPay), 120);
  EXPECT_EQ(goldenPickaxes(), 2);
  EXPECT_EQ(DatedEvent::takeLateGifts().size(), 2u);
  EXPECT_TRUE(Ladder::share()->IsGetActiveTaskPrize());
  // The next event has a ladder of its own, and this one's last prize is not lost.
  at("2026-5-8 10:00:00");
  EXPECT_FALSE(Ladder::share()->IsGetActiveTaskPrize());
  EXPECT_EQ(goldenPickaxes(), 3);
  EXPECT_EQ(Ladder::share()->counted(Ladder::kTotalPay), 0);
  EXPECT_EQ(Ladder::share()->steps(Ladder::kTodayPay)[0].prizes[0].type, kFirstSeasonToolPrize + 10);
  // Nor does a clock that goes back bring it twice.
  at("2026-5-1 12:00:00");
  ask(RechargeRequest{Ladder::kDaysPay, 0});
  EXPECT_EQ(goldenPickaxes(), 3);
}

TEST_F(LonePlayer, ReadsWhateverTheRechargeLadderIsGiven) {
  save("ActivityReward.ini",
       "[1]\niPartCount0 = 99\niRewardTitle0 = 60\niLastPartIndex0 = 0\n"
       "ARewardNum0_0 = 100,50,0,20\nARewardIndex0_0 = 3,3,5,-1\n");
  at("2026-5-1 10:00:00");
  ASSERT_EQ(Ladder::share()->steps(Ladder::kTodayPay).size(), 15u);
  const SeaPrizes& prizes = Ladder::share()->steps(Ladder::kTodayPay)[0].prizes;
  ASSERT_EQ(prizes.size(), 1u);
  EXPECT_EQ(prizes[0].type, kSkillPackPrize);
  EXPECT_EQ(prizes[0].count, 150);
  EXPECT_EQ(Ladder::share()->stepsInSight(Ladder::kTodayPay), 1);
  EXPECT_EQ(Ladder::share()->stepsInSight(Ladder::kDaysPay), 0);
  paid("0,first,60");
  EXPECT_EQ(Ladder::share()->stepsInSight(Ladder::kTodayPay), 15);
}
