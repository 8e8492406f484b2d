#include "activities/calendar/DatedEvent.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/exchange/PayAwardHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "activities/seasons/SeasonPlay.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "server/Talk.h"
#include "store/IDFAHelper.h"
#include "support/Gold.h"
#include "support/Hearer.h"

TEST_F(LonePlayer, KeepsTheThingsOfEachSeason) {
  at("2026-3-2 10:00:00");
  earlier([] {
    SkillPropHelper* bag = SkillPropHelper::share();
    bag->AddProp(24, 2);  // the cheapest tools of the first and the last season
    bag->AddProp(53, 3);
    bag->AddProp(32, 4);  // the dearest tool of Labour Day
    ActivityNewActivityHelper::share()->AddRes(18, 7);
  });
  EXPECT_EQ(saved("PlantTrees.dat")["m_iWaterCount_0"].asInt(), 2);
  EXPECT_EQ(saved("NewActivityInfo24.dat")["m_iPropCount_0"].asInt(), 3);
  EXPECT_EQ(saved("LaborDay.dat")["m_iPickaxeCount_3"].asInt(), 4);
  EXPECT_EQ(saved("MotherDay.dat")["m_iHertCount"].asInt(), 7);
  EXPECT_EQ(SkillPropHelper::share()->GetPropCount(53), 3);
  for (int activity : {15, 22, 26})
    EXPECT_EQ(ActivityNewActivityHelper::share()->GetPropCount(activity, 0), 0);
}

TEST_F(LonePlayer, GrowsThroughTheLevelsOfASeason) {
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  const struct {
    int growth, award, level;
  } kSteps[] = {{150, 0, 0}, {600, 30, 2}, {700, 0, 2}, {50, 50, 3}, {9999, 100, 4}, {5, 0, 4}};
  for (const auto& step : kSteps) {
    EXPECT_EQ(seasons->AddResGrowthValue(19, step.growth), step.award) << step.growth;
    EXPECT_EQ(seasons->GetLevel(19), step.level);
  }
  EXPECT_EQ(seasons->GetResCount(19), 0);  // the caller adds the award
}

TEST_F(LonePlayer, BuysAFewThingsOfASeasonEachDay) {
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  EXPECT_FALSE(seasons->isNewDay(20));  // the date isn't known yet
  at("2026-3-2 10:00:00");
  EXPECT_TRUE(seasons->isNewDay(20));
  EXPECT_FALSE(seasons->isNewDay(20));
  EXPECT_EQ(seasons->GetPropTime(20, 0), 10);
  seasons->SubGetPropTime(20, 1, 5);
  EXPECT_EQ(seasons->GetPropTime(20, 1), 15);
  EXPECT_EQ(saved("NewActivityInfo20.dat")["strDate"].asString(), "2026-3-2 12:0:0");
  at("2026-3-3 10:00:00");
  EXPECT_TRUE(seasons->isNewDay(20));
}

TEST_F(LonePlayer, FindsAnExchangeAsHeLeftIt) {
  earlier([] {
    ASSERT_GT(PayAwardHelper::share()->GetChangeCount(16, 0), 1);
    while (PayAwardHelper::share()->GetChangeCount(16, 0) > 0) PayAwardHelper::share()->SubChangeCount(16, 0);
  });
  // Saved while this exchange was open.
  save("PayAwardInfo17.dat", R"({"iChangeCount0":1,"strDate":"2026.3.1-2026.3.9"})");
  EXPECT_EQ(PayAwardHelper::share()->GetChangeCount(16, 0), 0);
  EXPECT_EQ(PayAwardHelper::share()->GetChangeCount(17, 0), 1);
}

TEST_F(LonePlayer, IsNotCalledToAnExchangeForTheCannonThatHeHas) {
  constexpr int kMine = 17;
  constexpr int kCannon = 8;  // the exchange's last prize
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  PayAwardHelper* exchange = PayAwardHelper::share();
  at("2026-5-2 10:00:00");
  seasons->isNewDay(kMine);
  seasons->AddRes(kMine, 1000);
  for (int prize = 0; prize < PayAwardHelper::kPrizes - 1; ++prize) {
    while (exchange->GetChangeCount(kMine, prize) > 0) exchange->SubChangeCount(kMine, prize);
  }
  EXPECT_TRUE(seasons->IsGetActiveTaskPrize(kMine));
  CannonWardrobe::share()->GetNewGun(kCannon);
  EXPECT_FALSE(seasons->IsGetActiveTaskPrize(kMine));
}

TEST_F(LonePlayer, UsesToolsOfASeasonAndExchangesWhatTheyBring) {
  constexpr int kMine = 17;
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  Hearer<SeasonAnswer> played;
  Hearer<PayAwardAnswer> exchanged;
  auto play = [&](SeasonRequest::Action action) { return ask(SeasonRequest{kMine, action}); };
  at("2026-5-2 10:00:00");
  seasons->isNewDay(kMine);

  play(SeasonRequest::kUse);
  EXPECT_EQ(played.last().status, SeasonAnswer::kNoTool);
  own(999);
  play(SeasonRequest::kBuyForGold);
  EXPECT_EQ(played.last().status, SeasonAnswer::kNoGold);
  own(20'000);
  for (int i = 0; i < 12; ++i) play(SeasonRequest::kBuyForGold);  // only ten are sold each day
  EXPECT_EQ(seasons->GetPropCount(kMine, 0), 10);
  EXPECT_EQ(gold(), 10'000);
  RaffleHelper::share()->addLottery(10 - RaffleHelper::share()->getLottery());
  play(SeasonRequest::kBuyForTickets);
  EXPECT_EQ(RaffleHelper::share()->getLottery(), 0);

  // The cheapest tool is used first, and a new level brings its award.
  seasons->AddResGrowthValue(kMine, 192);
  play(SeasonRequest::kUse);
  EXPECT_EQ(played.last().resource, 8 + 20);
  EXPECT_TRUE(played.last().hasGrown);
  EXPECT_EQ(seasons->GetPropCount(kMine, 0), 9);
  EXPECT_EQ(seasons->GetPropCount(kMine, 1), 1);

  // A skill pack for 20; the second one is too dear.
  int packs = SkillPropHelper::share()->GetSkillCount(SkillKind::kLock);
  for (auto status : {PayAwardAnswer::kDone, PayAwardAnswer::kTooDear}) {
    ask(PayAwardRequest{kMine, 0});
    EXPECT_EQ(exchanged.last().status, status);
  }
  EXPECT_EQ(SkillPropHelper::share()->GetSkillCount(SkillKind::kLock), packs + 1);
  EXPECT_EQ(seasons->GetResCount(kMine), 8);

  at("2026-5-8 10:00:00");  // the season is over
  play(SeasonRequest::kUse);
  EXPECT_EQ(seasons->GetPropCount(kMine, 0), 9);
}

TEST_F(LonePlayer, IsPaidForAllThatHeSavedUpInASeason) {
  constexpr int kMine = 17;
  constexpr int kCannon = 8;
  ActivityNewActivityHelper* seasons = ActivityNewActivityHelper::share();
  HolidayActiveHelper* calendar = HolidayActiveHelper::share();
  at("2026-5-7 23:00:00");
  calendar->waitingEvent();
  seasons->AddProp(kMine, 3, 15);
  IDFAHelper::share()->moneyPaid("0,last,60");  // the ladder's first step brings two golden pickaxes
  at("2026-5-8 00:00:01");
  calendar->waitingEvent();
  for (int tier = 0; tier < ActivityNewActivityHelper::kTiers; ++tier)
    EXPECT_EQ(seasons->GetPropCount(kMine, tier), 0) << tier;
  EXPECT_EQ(seasons->GetResCount(kMine), 0);
  EXPECT_TRUE(CannonWardrobe::share()->GetIsHaveNewGun(kCannon));
  SeaPrizes gifts = DatedEvent::takeLateGifts();
  EXPECT_FALSE(gifts.empty());
  for (const SeaPrizeInfo& gift : gifts)
    EXPECT_LT(gift.type, kFirstSeasonToolPrize) << "leftover tools are used, not given";
  calendar->waitingEvent();
  EXPECT_TRUE(DatedEvent::takeLateGifts().empty());

  // A player who comes back during the same season of a later year is paid, too, and finds a full exchange.
  at("2027-5-2 10:00:00");
  calendar->waitingEvent();
  seasons->AddRes(kMine, 500);
  int packs = SkillPropHelper::share()->GetSkillCount(SkillKind::kLock);
  at("2028-5-3 10:00:00");
  calendar->waitingEvent();
  EXPECT_EQ(seasons->GetResCount(kMine), 0);
  EXPECT_GT(SkillPropHelper::share()->GetSkillCount(SkillKind::kLock), packs);
  EXPECT_EQ(PayAwardHelper::share()->GetChangeCount(kMine, 0), 10);
}

TEST_F(LonePlayer, GetsAllThatIsInAPackOfTheExchange) {
  constexpr int kMine = 17;
  save("PayAwardConfig.ini",
       "[0]\nActiveID = 17\n"  // of two sections for one event the second counts
       "[1]\nActiveID = 17\nPrizeType_0 = 98\nExchangeCount_0 = 1\nResourceCount_0 = 10\n");
  at("2026-5-2 10:00:00");
  Hearer<PayAwardAnswer> exchanged;
  ActivityNewActivityHelper::share()->AddRes(kMine, 10);
  int tickets = RaffleHelper::share()->getLottery();
  ask(PayAwardRequest{kMine, 0});
  EXPECT_EQ(exchanged.last().won.size(), 4u);
  EXPECT_EQ(RaffleHelper::share()->getLottery(), tickets + 10);
}
