// The events that take turns of twelve days. The player starts on 2 March: some of them are open until the
// 6th, the others from the 7th on.

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "progression/LonePlayer.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/Talk.h"
#include "support/Gold.h"
#include "support/Hearer.h"

namespace {

class TurnEvents : public LonePlayer {
 protected:
  TurnEvents() {
    at("2026-3-2 10:00:00");
    HolidayActiveHelper::share();
  }
};

}  // namespace

TEST_F(TurnEvents, ShotsPayOnceForEachStepThatIsReached) {
  auto* ladder = ActivityExpendBackHelper::share();
  ladder->CheckExpendBack(5'000'000);  // the event isn't open yet
  at("2026-3-7 10:00:00");
  Hearer<ExpendBackAnswer> asker;
  ladder = ActivityExpendBackHelper::share();
  ladder->CheckExpendBack(299'999);
  ask(ExpendBackRequest{0});
  EXPECT_TRUE(asker.heard.empty());
  ladder->CheckExpendBack(1);
  EXPECT_TRUE(ladder->IsGetActiveTaskPrize());
  for (int step : {0, 0, 1, -1, 6, 7}) ask(ExpendBackRequest{step});
  EXPECT_EQ(asker.heard.size(), 1u);

  // Whoever has the cannon needs no second one, and no dot leads him to it.
  ladder->CheckExpendBack(2'000'000'000);
  ladder->CheckExpendBack(2'000'000'000);
  CannonWardrobe::share()->GetNewGun(7);
  EXPECT_EQ(ladder->status(5), LadderEvent::kTaken);
  int64_t before = gold();
  at("2026-3-14 10:00:00");
  ActivityExpendBackHelper::share();
  EXPECT_EQ(gold() - before, 500'000);  // the third step was still due
  EXPECT_EQ(DatedEvent::takeLateGifts().size(), 4u);
}

TEST_F(TurnEvents, EnvelopesThatWaitOpenAtMidnightAndLeaveTheNewDayItsTen) {
  constexpr int kNeed = ActivityBlessBagHelper::kNeed;
  Hearer<BlessBagAnswer> asker;
  auto* bags = ActivityBlessBagHelper::share();
  bags->CheckBlessBag(kNeed - 1);
  ask(BlessBagRequest{});
  EXPECT_TRUE(asker.heard.empty());
  for (int cost : {1, kNeed, kNeed}) bags->CheckBlessBag(cost);
  ask(BlessBagRequest{});
  EXPECT_EQ(asker.heard.size(), 1u);
  EXPECT_EQ(bags->GetTotalBagCount(), 3);

  at("2026-3-3 00:00:01");
  bags = ActivityBlessBagHelper::share();
  EXPECT_EQ(bags->GetTotalBagCount(), 0);
  int64_t late = 0;
  for (const SeaPrizeInfo& prize : DatedEvent::takeLateGifts()) late += isGold(prize.type) ? 1 : prize.count;
  EXPECT_GT(late, 0);
  for (int i = 0; i < 20; ++i) bags->CheckBlessBag(kNeed);
  EXPECT_EQ(bags->GetTotalBagCount(), ActivityBlessBagHelper::kMostADay);
  for (int i = 0; i < 20; ++i) ask(BlessBagRequest{});
  EXPECT_EQ(asker.heard.size(), 1u + ActivityBlessBagHelper::kMostADay);
}

TEST_F(TurnEvents, StarsFallIntoTheJarAtMidnight) {
  using Night = ActivityStarsTimeHelper;
  at("2026-3-7 10:00:00");
  Hearer<StarsTimeAnswer> asker;
  // A shot brings one star at most. The rest of its cost counts for the next star.
  Night::share()->CheckStarsTime(450'000);
  EXPECT_EQ(Night::share()->GetStarsTimeStatus(0), Night::kShining);
  EXPECT_EQ(Night::share()->GetStarsTimeStatus(1), Night::kToCome);
  EXPECT_EQ(Night::share()->GetExpendScore(), 250'000);
  for (int i = 0; i < 9; ++i) Night::share()->CheckStarsTime(Night::kNeed);
  Night::share()->catchStar(0);
  Night::share()->catchStar(0);
  EXPECT_EQ(Night::share()->GetCurrenStars(), 1);
  ask(StarsTimeRequest{0});
  EXPECT_TRUE(asker.heard.empty());

  at("2026-3-8 10:00:00");
  EXPECT_EQ(Night::share()->GetCurrenStars(), Night::kStars);
  Night::share()->CheckStarsTime(Night::kNeed);
  Night::share()->catchStar(0);
  int64_t before = gold();
  for (int prize : {1, 0, 0, 2, -1}) ask(StarsTimeRequest{prize});
  EXPECT_EQ(asker.heard.size(), 1u);
  EXPECT_EQ(gold() - before, 100'000);
}

TEST_F(TurnEvents, TheLuckyWheelPaysMoreThanItTakes) {
  using Wheel = ActivityZhuanPanHelper;
  Hearer<LuckyWheelAnswer> asker;
  own(29'999);
  EXPECT_FALSE(Wheel::share()->IsGetActiveTaskPrize());
  ask(LuckyWheelRequest{});
  EXPECT_EQ(asker.last().status, LuckyWheelAnswer::kTooPoor);
  EXPECT_EQ(gold(), 29'999);

  own(30'000'000);
  for (int spin = 1; spin <= Wheel::kSpins; ++spin) {
    int64_t before = gold();
    int64_t price = Wheel::share()->GetZhuanPanNeedScore();
    ask(LuckyWheelRequest{});
    ASSERT_EQ(asker.last().status, LuckyWheelAnswer::kSpun);
    EXPECT_LE(asker.last().slot, 4);  // the slots for players who have never paid
    EXPECT_GE(asker.last().won[0].count, price * 11 / 10);
    EXPECT_EQ(gold(), before - price + asker.last().won[0].count);
    EXPECT_EQ(asker.last().won.size(), spin == Wheel::kSpins ? 2u : 1u);
  }
  EXPECT_TRUE(CannonWardrobe::share()->GetIsHaveNewGun(Wheel::kCannon));
  int64_t before = gold();
  ask(LuckyWheelRequest{});
  EXPECT_EQ(asker.last().status, LuckyWheelAnswer::kNoSpinLeft);
  EXPECT_EQ(gold(), before);
}

TEST_F(TurnEvents, TheCrazyWheelTurnsOnceADayAndForWhoeverPays) {
  using Wheel = ActivityCrazyPanHelper;
  Wheel::share()->AddRemainTimes_CrazyPan(22);  // before the event opens
  Hearer<CrazyWheelAnswer> asker;
  ask(CrazyWheelRequest{});
  EXPECT_EQ(asker.last().slot, 0);
  at("2026-3-7 10:00:00");
  at("2026-3-8 10:00:00");
  EXPECT_EQ(Wheel::share()->GetRemainTimes_CrazyPanAll(), 23);
  own(50'000);
  ask(CrazyWheelRequest{});
  EXPECT_EQ(Wheel::share()->GetRemainTimes_CrazyPanFree(), 0);
  // A rich player's gold is doubled in each eleventh turn, and in no other.
  for (int turn = 1; turn <= 22; ++turn) {
    own(1'500'000);
    ask(CrazyWheelRequest{});
    EXPECT_EQ(asker.last().slot == 1, turn % 11 == 0) << turn;
    EXPECT_EQ(gold() == 3'000'000, turn % 11 == 0) << turn;
  }
  ask(CrazyWheelRequest{});
  EXPECT_EQ(asker.last().slot, 0);
}

// How many prizes are due at an event's end comes from a file, where any number may stand. Two billion of
// them must not keep the game busy.
TEST_F(LonePlayer, IsPaidAtOnceForAllThatAnAlteredFileSays) {
  earlier([] {
    at("2026-3-2 10:00:00");
    HolidayActiveHelper::share();
    ActivityBlessBagHelper::share()->CheckBlessBag(1);
  });
  auto alter = [](const char* name, const char* member) {
    Json::Value file = saved(name);
    ASSERT_TRUE(file.isMember(member)) << name;
    file[member] = 2'000'000'000;
    save(name, json::write(file));
  };
  alter("BlessBag2026-3-2.dat", "m_iTotalBagCount");
  earlier([] {
    at("2026-3-7 10:00:00");
    ActivityBlessBagHelper::share();
    EXPECT_LE(DatedEvent::takeLateGifts().size(), size_t{ActivityBlessBagHelper::kMostADay});
    ActivityStarsTimeHelper::share()->CheckStarsTime(1);
  });
  EXPECT_TRUE(saved("StarsTime.dat").isNull()) << "without a star nothing is due";
  alter("StarsTime2026-3-7.dat", "m_iCurrenStars");
  at("2026-3-14 10:00:00");
  int64_t before = gold();
  ActivityStarsTimeHelper::share();
  EXPECT_GT(gold(), before);
}
